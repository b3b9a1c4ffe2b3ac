import { View } from 'react-native'
import { largestInRow } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { Text } from './Text'

/** The state of a record, with the name and colour that its `StatusRow` gives it. */
export const StatusBadge = ({ label, color }: { label: string; color: string }) => (
  <Row
    gap={4}
    padX={8}
    style={{
      minHeight: 24,
      maxWidth: '100%',
      alignSelf: 'flex-start',
      borderWidth: 1,
      borderRadius: 6,
      borderColor: color,
    }}
  >
    <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: color }} />
    <Text
      variant="note"
      weight="semiBold"
      maxFontSizeMultiplier={largestInRow}
      style={{ flexShrink: 1, paddingVertical: 3 }}
    >
      {label}
    </Text>
  </Row>
)
