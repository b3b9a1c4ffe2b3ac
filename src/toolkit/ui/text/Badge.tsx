import { View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Text } from './Text'

/** A count at the upper right of an icon: put both into one `View`. Draws nothing for zero. */
export function Badge({ count, most = 99 }: { count: number; most?: number }) {
  if (!(count > 0)) return null
  return (
    <View
      pointerEvents="none"
      style={{
        position: 'absolute',
        top: -8,
        right: -9,
        minWidth: 20,
        height: 20,
        paddingHorizontal: 4,
        borderWidth: 2,
        borderColor: colors.surface,
        borderRadius: 10,
        backgroundColor: colors.error,
      }}
    >
      <Text variant="label" color="white" align="center" maxFontSizeMultiplier={1}>
        {count > most ? `${most}+` : count}
      </Text>
    </View>
  )
}
