import { View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Text } from '../text/Text'
import { Row } from './Box'

const line = <View style={{ flex: 1, height: 1, backgroundColor: colors.hairline }} />

/** A labelled line between two groups of buttons. */
export const LineWithText = ({ text }: { text: string }) => (
  <Row gap={12}>
    {line}
    <Text variant="note" color="secondary" align="center" style={{ flexShrink: 1 }}>
      {text}
    </Text>
    {line}
  </Row>
)
