import { View } from 'react-native'
import { colors } from '../theme'

/** A hairline inside a surface. `inset` moves its start under the text of a row. */
export const Divider = ({ inset = 0 }: { inset?: number }) => (
  <View style={{ height: 1, marginLeft: inset, backgroundColor: colors.hairline }} />
)
