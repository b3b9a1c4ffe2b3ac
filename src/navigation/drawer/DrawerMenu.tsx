import { DrawerActions, StackActions, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { configVicinora } from '@/core/config'
import { useUser } from '@/core/hooks'
import type { UserRecord } from '@/core/types'
import { getSubscriptionsPlan, type SubscriptionPlan } from '@/features/boost'
import { shareApp } from '@/toolkit/shareApp'
import { Avatar } from '@/toolkit/components/Avatar'
import { Column, Row } from '@/toolkit/components/Box'
import { Icon } from '@/toolkit/components/Icon'
import { Text } from '@/toolkit/components/Text'
import { Touch } from '@/toolkit/components/Touch'
import type { IconName } from '@/toolkit/icons'
import { colors } from '@/toolkit/theme'

interface Entry {
  label: string
  icon: IconName
  open: () => void
  /** Also for people who are not logged in; everyone else is sent to the login. */
  forGuests?: boolean
}

/** How far the person's identity check has come, as the menu names it. */
function verificationLabel({ verified_provela }: Partial<UserRecord>) {
  if (verified_provela === undefined || verified_provela === '') return 'Join Provela'
  const state = Number(verified_provela)
  return state === 1 ? 'Verified' : state === 0 ? 'Pending' : 'Un-Verified'
}

export function DrawerMenu() {
  const user = useUser()
  const navigation = useNavigation()
  const { top, bottom } = useSafeAreaInsets()
  const [plan, setPlan] = useState<SubscriptionPlan | null>(null)

  useEffect(() => {
    void getSubscriptionsPlan({ country_id: '1' }).then(({ ok, data }) => ok && setPlan(data))
  }, [])

  const login = () => navigation.navigate('loginScreen')
  const openStore = () => navigation.dispatch(StackActions.push('SellerProductsList', { sellerId: user?.user_id }))
  const openFollows = (isfrom: boolean) => navigation.navigate('SellerFollow', { username: user?.first_name, isfrom })

  const verification = verificationLabel(user ?? {})
  const entries: (Entry | false | undefined)[] = [
    { label: 'Profile', icon: 'user-circle', open: () => navigation.navigate('profile') },
    { label: 'Saved', icon: 'bookmark', open: () => navigation.navigate('Wishlist') },
    { label: 'Jobs', icon: 'briefcase', open: () => navigation.navigate('JobListScreen') },
    { label: 'Deals', icon: 'tag', open: () => navigation.navigate('DealsList') },
    { label: 'Your Page', icon: 'map-pin', open: () => navigation.navigate('SellerStoreSearch') },
    configVicinora.phase_in_api &&
      Number(user?.verified) !== 1 && {
        label: verification,
        icon: 'circle-check',
        open: () => verification === 'Join Provela' && navigation.navigate('VerifyUser'),
      },
    plan?.plan_id !== undefined && {
      label: user?.is_subscription === '1' ? 'Premium' : 'Go Premium',
      icon: 'crown',
      open: () => navigation.navigate('GoPremium'),
    },
    { label: 'Share App', icon: 'share-3', open: () => void shareApp() },
    { label: 'Help', icon: 'help-circle', open: () => navigation.navigate('Help'), forGuests: true },
  ]

  return (
    <Column fill>
      <Column align="center" gap={8} style={[styles.person, { paddingTop: top + 24 }]}>
        <Touch label={user ? 'Your store page' : 'Log in'} onPress={user ? openStore : login} style={styles.name}>
          <Avatar source={user?.profile} name={user?.first_name} size={60} />
          <Text variant="heading" lines={1}>
            {user?.first_name ?? 'User Name'}
          </Text>
        </Touch>
        <Row justify="between" style={styles.counts}>
          <Touch hitSlop={14} onPress={user ? () => openFollows(true) : login}>
            <Text variant="note" color="secondary">{`${user?.followers || 0} Followers`}</Text>
          </Touch>
          <Touch hitSlop={14} disabled={!user} onPress={() => openFollows(false)}>
            <Text variant="note" color="secondary">{`${user?.following || 0} Following`}</Text>
          </Touch>
        </Row>
      </Column>
      <ScrollView contentContainerStyle={{ paddingVertical: 8, paddingBottom: bottom + 8 }}>
        {entries.map(
          (entry) =>
            entry && (
              <Touch
                key={entry.icon}
                onPress={() => {
                  navigation.dispatch(DrawerActions.closeDrawer())
                  if (user || entry.forGuests) entry.open()
                  else login()
                }}
              >
                <Row gap={12} padX={16} style={styles.entry}>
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
  counts: { alignSelf: 'stretch', paddingHorizontal: 12 },
  entry: { height: 48 },
})
