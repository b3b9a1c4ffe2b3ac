import { StyleSheet } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Icon } from '@/toolkit/ui/text/Icon'

/** A round button below the text, for what goes with it. */
export const RoundAction = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touch label={label} onPress={onPress} style={styles.circle}>
    <Icon name={icon} size={20} />
  </Touch>
)

const styles = StyleSheet.create({
  circle: {
    width: touchSize,
    height: touchSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: colors.page,
  },
})
