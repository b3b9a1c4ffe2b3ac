import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { PremiumMark } from '@/features/people/UserBadges'
import { shareLink } from '@/toolkit/outside/openLinks'
import { counted } from '@/toolkit/rules/shortForms'
import { colors, edge } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'
import { JoinButton } from '../JoinButton'
import type { CommunityDetails, Member } from '../types'
import type { Joining } from '../useJoin'

export interface HeadProps {
  community: CommunityDetails
  /** Null until they have arrived. */
  members: Member[] | null
  /** Left out for the one who has created the community. */
  join?: Joining
}

const mostShown = 5

/** The rows that stay in sight while the page scrolls. */
export function NameAndMembers({ community, members, join }: HeadProps) {
  const { id, name, fee, link } = community
  const navigation = useNavigation()
  return (
    <Column gap={8} padX={edge} style={{ paddingTop: 12, paddingBottom: 8 }}>
      <Row gap={16}>
        <Row fill gap={6}>
          <Text variant="display" lines={2} accessibilityRole="header" style={{ flexShrink: 1 }}>
            {name}
          </Text>
          {fee !== null && <PremiumMark />}
        </Row>
        <IconButton
          icon="qrcode"
          label="QR code"
          onPress={() => navigation.navigate('QRcodeScreen', { communityId: id })}
        />
      </Row>
      <Row gap={16} style={styles.members}>
        <Row fill>
          <Members community_id={id} members={members} />
        </Row>
        <IconButton
          icon="user-plus"
          label="Invite people"
          onPress={() => navigation.navigate('InvitePeople', { communityId: id })}
        />
        <IconButton icon="share-3" label="Share" onPress={() => void shareLink(link)} />
        {join && <JoinButton join={join} />}
      </Row>
    </Column>
  )
}

function Members({ community_id, members }: { community_id: string; members: Member[] | null }) {
  const navigation = useNavigation()
  const shownMembers = useIsNarrow() ? mostShown - 2 : mostShown
  if (!members) return null
  if (!members.length) return <Text color="secondary">No member</Text>
  const others = members.length - shownMembers
  return (
    <Touch
      label={counted(members.length, 'member')}
      hitSlop={4}
      onPress={() => navigation.navigate('Members', { communityId: community_id })}
    >
      <Row>
        {members.slice(0, shownMembers).map(({ user_id, first_name, profile }, place) => (
          <View key={user_id} style={[styles.member, place > 0 && styles.overlapping]}>
            <Avatar source={profile} name={first_name} size={32} />
          </View>
        ))}
        {others > 0 && (
          <Row justify="center" ground="chosen" radius="full" style={[styles.others, styles.overlapping]}>
            <Text variant="label">{`+${others}`}</Text>
          </Row>
        )}
      </Row>
    </Touch>
  )
}

const styles = StyleSheet.create({
  // They arrive after the community itself, and must not push its page down.
  members: { minHeight: 36 },
  member: { padding: 2, borderRadius: 18, backgroundColor: colors.surface },
  overlapping: { marginLeft: -10 },
  others: { width: 36, height: 36, borderWidth: 2, borderColor: colors.surface },
})
