import { View } from 'react-native'
import { Row } from '@/toolkit/components/Box'
import { Text } from '@/toolkit/components/Text'
import { colors } from '@/toolkit/theme'

const line = <View style={{ flex: 1, height: 1, backgroundColor: colors.hairline }} />

/** A labelled line between two groups of buttons. */
export const LineWithText = ({ text }: { text: string }) => (
  <Row gap={12}>
    {line}
    <Text variant="note" color="secondary">
      {text}
    </Text>
    {line}
  </Row>
)
