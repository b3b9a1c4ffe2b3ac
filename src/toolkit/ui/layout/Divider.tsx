import { View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'

/** A hairline inside a surface. `inset` aligns its start with the text of a row. */
export const Divider = ({ inset = 0 }: { inset?: number }) => (
  <View style={{ height: 1, marginLeft: inset, backgroundColor: colors.hairline }} />
)
