import { useNavigation } from '@react-navigation/native'
import type { UserRecord } from '@/core/types'
import { FollowCount } from '@/features/people/FollowCount'
import { shareLink } from '@/toolkit/outside/openLinks'
import { shareApp } from '@/toolkit/outside/shareApp'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'

/** Who the user is to others: picture, followers, and the ways to share the store. */
export function ProfileCard({ user }: { user: UserRecord }) {
  const navigation = useNavigation()
  const { first_name, followers, following, profile, store_link } = user
  const openFollows = (isfrom: boolean) => navigation.navigate('SellerFollow', { username: first_name, isfrom })

  return (
    <Column gap={16}>
      <Row gap={12}>
        <Avatar source={profile} name={first_name} size={60} />
        <Row fill justify="center" gap={32}>
          <FollowCount label="Followers" count={Number(followers) || 0} onPress={() => openFollows(true)} />
          <FollowCount label="Following" count={Number(following) || 0} onPress={() => openFollows(false)} />
        </Row>
        <IconButton
          icon="share-3"
          label="Share your store"
          size={20}
          onPress={() => void shareLink(store_link, 'Check out my store at Vicinora ')}
        />
      </Row>
      <Row gap={12}>
        <AppButton fill kind="outline" label="SHARE APP" onPress={() => void shareApp()} />
        {store_link ? (
          <AppButton fill kind="outline" label="Your Store" onPress={() => navigation.navigate('editProfileScreen')} />
        ) : null}
      </Row>
    </Column>
  )
}
