import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FollowButton } from '@/features/people/FollowButton'
import { PersonName } from '@/features/people/PersonName'
import type { Person, Seller } from '@/features/people/types'
import { useOpenStore } from '@/features/people/useOpenStore'
import { UserBadges } from '@/features/people/UserBadges'
import { openPhone } from '@/toolkit/outside/openLinks'
import { BackButton } from '@/toolkit/ui/buttons/BackButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'
import { UnseenHeading } from '@/toolkit/ui/text/UnseenHeading'
import { businessPhone } from './partner'
import { ProfileModal } from './ProfileModal'

interface Props {
  other: Person
  /** Whether they are looking at the conversation, too. */
  isOnline: boolean
  /** Null while it loads, and if the person is gone. */
  profile: Seller | null
}

/** What most names need with the verified mark beside them. With less, the name has its line to itself. */
const roomForMark = 144

/** Whom the user is talking to. */
export function ConversationHeader({ other, isOnline, profile }: Props) {
  const { top } = useSafeAreaInsets()
  const isNarrow = useIsNarrow()
  const openStore = useOpenStore()
  const [isProfileVisible, setProfileVisible] = useState(false)
  const [room, setRoom] = useState(roomForMark)
  const isTight = room < roomForMark
  const phone = profile && businessPhone(profile)

  return (
    <Row ground="surface" padX={16} gap={8} style={{ height: 56 + top, paddingTop: top }}>
      <UnseenHeading title={other.first_name ? `Chat with ${other.first_name}` : 'Chat'} />
      <BackButton />
      <Touch onPress={() => openStore(other.user_id)} hitSlop={2} style={{ flex: 1 }}>
        <Row gap={8}>
          <Avatar source={other.profile} name={other.first_name} />
          <Column fill onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
            {/* Beside the name, "Premium" would leave no room for it. */}
            <PersonName
              person={{ ...other, isVerified: other.isVerified && !isTight, isPremium: false }}
              variant="heading"
            />
            <Row gap={6}>
              <Text variant="note" color={isOnline ? 'good' : 'secondary'} lines={1}>
                {isOnline ? 'Online' : 'Offline'}
              </Text>
              <UserBadges
                person={{ ...other, isVerified: other.isVerified && isTight }}
                premium={isTight ? 'mark' : 'pill'}
              />
            </Row>
          </Column>
        </Row>
      </Touch>
      {profile && (
        <>
          {/* On the narrowest phones three buttons would leave one letter of the name. The card has this one too. */}
          {!(phone && isNarrow) && <FollowButton person={profile} />}
          <Row gap={12}>
            {phone ? <IconButton icon="phone" size={24} label="Call" onPress={() => void openPhone(phone)} /> : null}
            <IconButton
              icon="info-circle"
              size={24}
              label={`About ${profile.first_name}`}
              onPress={() => setProfileVisible(true)}
            />
          </Row>
          <ProfileModal seller={profile} visible={isProfileVisible} onClose={() => setProfileVisible(false)} />
        </>
      )}
    </Row>
  )
}
