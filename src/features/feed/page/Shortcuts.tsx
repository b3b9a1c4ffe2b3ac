import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { shoppingPlace } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import type { IconName } from '@/toolkit/theme/icons'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

/** The ways on from the top of the feed: the place that it is about, jobs, deals and a new post. */
export function Shortcuts() {
  const navigation = useNavigation()
  const requireLogin = useRequireLogin()
  const requireLoginToPost = useRequireLogin({ goto: 'FeedAdd' })
  const place = useAppSelector(shoppingPlace)

  return (
    <Row justify="between" align="start" padX={edge} style={styles.row}>
      <Shortcut
        icon="map-pin"
        caption={place.replace(/,.*/, '')}
        label={place}
        onPress={() => navigation.navigate('getCurrentLocation', { isFromHome: true })}
      />
      <Shortcut
        icon="briefcase"
        caption="Jobs"
        onPress={() => requireLogin(() => navigation.navigate('JobListScreen'))}
      />
      <Shortcut icon="tag" caption="Deals" onPress={() => requireLogin(() => navigation.navigate('DealsList'))} />
      <Shortcut icon="plus" caption="Post" onPress={() => requireLoginToPost(() => RootNavigation.push('FeedAdd'))} />
    </Row>
  )
}

interface ShortcutProps {
  icon: IconName
  caption: string
  label?: string
  onPress: () => void
}

const Shortcut = ({ icon, caption, label, onPress }: ShortcutProps) => (
  <Touch label={label} onPress={onPress} style={styles.shortcut}>
    <Row justify="center" ground="page" radius="full" style={styles.circle}>
      <Icon name={icon} size={20} />
    </Row>
    <Text variant="note" weight="bold" lines={1}>
      {caption}
    </Text>
  </Touch>
)

const styles = StyleSheet.create({
  row: { paddingTop: 14 },
  // At equal distances, unless the town's name needs more room.
  shortcut: { minWidth: '23%', flexShrink: 1, alignItems: 'center', gap: 4 },
  circle: { width: 38, height: 38 },
})
