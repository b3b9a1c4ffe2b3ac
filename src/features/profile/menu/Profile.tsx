import { useState } from 'react'
import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { refreshUser } from '@/core/session/refreshUser'
import { useAppDispatch } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { GoPremiumModal } from '@/features/boost/GoPremiumModal'
import { readPerson } from '@/features/people/readPerson'
import { UserBadges } from '@/features/people/UserBadges'
import type { ScreenProps } from '@/navigation/routes'
import { PullToReload } from '@/toolkit/lists/PullToReload'
import { useRequest } from '@/toolkit/screens/useRequest'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ApplicationVersion } from '@/toolkit/ui/text/ApplicationVersion'
import { DeleteAccount } from './DeleteAccount'
import { MenuTiles } from './MenuTiles'
import { ProfileCard } from './ProfileCard'
import { SocialMedia } from './SocialMedia'

/** The user's own hub: the way to all that is theirs, and to their settings. */
export default function Profile(props: ScreenProps<'profile'>) {
  const user = useLoginGate()
  return user && <OwnProfile {...props} user={user} />
}

function OwnProfile({ navigation, user }: ScreenProps<'profile'> & { user: UserRecord }) {
  const dispatch = useAppDispatch()
  const { bottom } = useSafeAreaInsets()
  const [shown, setShown] = useState<'benefits' | 'deletion'>()
  const close = () => setShown(undefined)

  // All is drawn from the stored record, which this brings up to date.
  const { isReloading, reload } = useRequest(() => dispatch(refreshUser()), 'profile', { reloadsOnReturn: true })

  return (
    <Column fill ground="surface">
      <HeaderBar
        title={user.first_name}
        titleIcon={<UserBadges person={readPerson(user)} />}
        right={
          <IconButton icon="qrcode" label="QR code" size={20} onPress={() => navigation.navigate('QRcodeScreen')} />
        }
      />
      <ScrollView refreshControl={<PullToReload busy={isReloading} onPull={reload} />}>
        <Column gap={16} pad={16} style={{ paddingBottom: bottom + 24 }}>
          <ProfileCard user={user} />
          <Divider />
          <SocialMedia user={user} />
          <Divider />
          <MenuTiles
            user={user}
            showTabBenefits={() => setShown('benefits')}
            askToDelete={() => setShown('deletion')}
          />
          <ApplicationVersion />
        </Column>
      </ScrollView>
      <GoPremiumModal visible={shown === 'benefits'} onClose={close} />
      <DeleteAccount visible={shown === 'deletion'} onClose={close} />
    </Column>
  )
}
