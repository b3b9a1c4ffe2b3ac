import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { configVicinora } from '@/core/config'
import { identityCheck, isPremium } from '@/core/session/rules'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { fetchPremiumPlan } from '@/features/boost/premiumPlan'
import { refreshFollowCounts } from '@/features/people/following'
import { SidePanel } from '@/navigation/drawer/SidePanel'
import { whenIdle } from '@/platform/whenIdle'
import { shareApp } from '@/toolkit/outside/shareApp'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import type { IconName } from '@/toolkit/theme/icons'
import { AppImages } from '@/toolkit/theme/images'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Entry {
  label: string
  icon: IconName
  open: () => void
  /** Available to guests. Other entries open the login screen for them. */
  forGuests?: boolean
}

const checkLabels = { pending: 'Pending', passed: 'Verified', failed: 'Un-Verified' }

/** The side menu: who is logged in, and the ways to what has no tab. */
export function DrawerMenu({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  const dispatch = useAppDispatch()
  // Before the menu opens, so that its entries don't shift. The profile goes by this plan too.
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) return whenIdle(() => void dispatch(fetchPremiumPlan()))
  }, [isFocused, dispatch])
  useEffect(() => {
    if (visible) void dispatch(refreshFollowCounts())
  }, [visible, dispatch])
  return (
    <SidePanel visible={visible} onClose={onClose} onClosed={onClosed}>
      <Entries closeThen={closeThen} />
    </SidePanel>
  )
}

function Entries({ closeThen }: { closeThen: (next: () => void) => void }) {
  const user = useUser()
  const hasPlan = useAppSelector((state) => !!state.premiumPlan?.plan_id)
  const navigation = useNavigation()
  const requireLogin = useRequireLogin()
  const { top, bottom } = useSafeAreaInsets()

  const openStore = () => user && navigation.navigate('SellerProductsList', { sellerId: user.user_id })
  const openFollows = (isfrom: boolean) => navigation.navigate('SellerFollow', { username: user?.first_name, isfrom })

  const check = identityCheck(user)
  const entries: (Entry | false | undefined)[] = [
    { label: 'Profile', icon: 'user-circle', open: () => navigation.navigate('profile') },
    { label: 'Saved', icon: 'bookmark', open: () => navigation.navigate('Wishlist') },
    { label: 'Jobs', icon: 'briefcase', open: () => navigation.navigate('JobListScreen') },
    { label: 'Deals', icon: 'tag', open: () => navigation.navigate('DealsList') },
    { label: 'Your Page', icon: 'map-pin', open: () => navigation.navigate('SellerStoreSearch') },
    configVicinora.phase_in_api &&
      Number(user?.verified) !== 1 && {
        label: check ? checkLabels[check] : 'Join Provela',
        icon: 'circle-check',
        open: () => !check && navigation.navigate('VerifyUser'),
      },
    hasPlan && {
      label: isPremium(user) ? ' Premium' : 'Go Premium',
      icon: 'crown',
      open: () => navigation.navigate('GoPremium'),
    },
    { label: 'Share App', icon: 'share-3', open: () => void shareApp() },
    { label: 'Help', icon: 'help-circle', open: () => navigation.navigate('Help'), forGuests: true },
  ]

  const choose = ({ open, forGuests }: Entry) => closeThen(forGuests ? open : () => requireLogin(open))

  return (
    <Column fill>
      <Column align="center" gap={8} style={[styles.person, { paddingTop: top + 24 }]}>
        <Touch label={user ? 'Your store page' : 'Log in'} onPress={() => requireLogin(openStore)} style={styles.name}>
          <Avatar source={user ? user.profile : AppImages.user} name={user?.first_name} size={60} />
          <Text variant="heading" lines={1}>
            {user?.first_name ?? 'User Name'}
          </Text>
        </Touch>
        <Row style={styles.counts}>
          <Touch style={styles.count} onPress={() => requireLogin(() => openFollows(true))}>
            <Text variant="note" color="secondary" lines={1}>{`${user?.followers || 0} Followers`}</Text>
          </Touch>
          <Touch style={styles.count} disabled={!user} onPress={() => openFollows(false)}>
            <Text variant="note" color="secondary" lines={1}>{`${user?.following || 0} Following`}</Text>
          </Touch>
        </Row>
      </Column>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingVertical: 8, paddingBottom: bottom + 8 }}
      >
        {entries.map(
          (entry) =>
            entry && (
              <Touch key={entry.label} onPress={() => choose(entry)}>
                <Row gap={12} style={styles.entry}>
                  <Icon name={entry.icon} size={20} />
                  <Text variant="heading" lines={1}>
                    {entry.label}
                  </Text>
                </Row>
              </Touch>
            ),
        )}
      </ScrollView>
    </Column>
  )
}

const styles = StyleSheet.create({
  person: { paddingBottom: 16, borderBottomWidth: 1, borderBottomColor: colors.action },
  name: { alignItems: 'center', gap: 8, maxWidth: '90%' },
  counts: { alignSelf: 'stretch', marginVertical: -14, paddingHorizontal: 4 },
  count: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  // Half of a small phone is just wide enough for the labels.
  entry: { height: 48, paddingLeft: 16, paddingRight: 4 },
})
