import { StyleSheet } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { radii } from '@/toolkit/theme/tokens'
import { Icon } from '../text/Icon'
import { Touch } from './Touch'

interface Props {
  icon: IconName
  /** Says "on": saved, liked. */
  filled?: boolean
  label: string
  onPress: () => void
}

/** A round icon button on top of a picture. */
export const RoundButton = ({ icon, filled, label, onPress }: Props) => (
  <Touch label={label} onPress={onPress} hitSlop={5} style={styles.circle}>
    <Icon name={icon} size={18} filled={filled} color="white" />
  </Touch>
)

const styles = StyleSheet.create({
  circle: {
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: 'rgba(18, 18, 18, 0.48)',
  },
})
