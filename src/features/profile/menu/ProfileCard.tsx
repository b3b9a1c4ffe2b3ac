import { useNavigation } from '@react-navigation/native'
import type { UserRecord } from '@/core/types'
import { shareApp } from '@/toolkit/outside/shareApp'
import { shareLink } from '@/toolkit/outside/openLinks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'

/** Who the user is to others: picture, followers, and the ways to share the store. */
export function ProfileCard({ user }: { user: UserRecord }) {
  const navigation = useNavigation()
  const { first_name, followers, following, profile, store_link } = user
  const openFollows = (isfrom: boolean) => navigation.navigate('SellerFollow', { username: first_name, isfrom })

  return (
    <Column gap={16}>
      <Row gap={12}>
        <Avatar source={profile} name={first_name} size={60} />
        <Count number={followers} label="Followers" onPress={() => openFollows(true)} />
        <Count number={following} label="Following" onPress={() => openFollows(false)} />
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

interface CountProps {
  number: string | undefined
  label: string
  onPress: () => void
}

function Count({ number, label, onPress }: CountProps) {
  const count = Number(number) || 0
  return (
    <Touch label={`${count} ${label}`} onPress={onPress} style={{ flex: 1, alignItems: 'center' }}>
      <Text variant="header">{count.toLocaleString('en-US')}</Text>
      <Text variant="note" color="secondary">
        {label}
      </Text>
    </Touch>
  )
}
