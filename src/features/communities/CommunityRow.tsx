import { useUser } from '@/core/store/hooks'
import { openItem } from '@/features/content/openItem'
import type { Community } from '@/features/sharing/types'
import { formatNumber } from '@/toolkit/rules/shortForms'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { JoinButton } from './JoinButton'
import { MemberTools } from './parts/MemberTools'
import { useJoin } from './useJoin'

interface Props {
  community: Community
  /** For one's own communities: their state, and what can be done with them. All others can be joined. */
  isJoined?: boolean
  /** In place of opening its page. */
  onPress?: () => void
}

/** A community in a list of cards. */
export function CommunityRow({ community, isJoined, onPress }: Props) {
  const { id, name, category, image } = community
  const members = community.members ? `${formatNumber(community.members)} Members` : ''
  return (
    <Card pad={0}>
      <Row gap={12} padX={12} padY={12}>
        <Column fill>
          <Touch
            label={[name, category, members].filter(Boolean).join(', ')}
            onPress={onPress ?? (() => openItem('community', id))}
          >
            <Row gap={12}>
              <AppImage source={image} style={{ width: 64, height: 64, borderRadius: radii.field }} />
              <Column fill gap={2}>
                <Text variant="title" lines={2}>
                  {name}
                </Text>
                <Text variant="note" color="secondary" lines={1}>
                  {category}
                </Text>
                {members && !isJoined ? (
                  <Text variant="note" color="secondary" lines={1}>
                    {members}
                  </Text>
                ) : null}
              </Column>
            </Row>
          </Touch>
        </Column>
        {/* The list uses a row again for another community, which must not look busy with the join of this one. */}
        {!isJoined && <JoinControl key={id} community={community} />}
      </Row>
      {isJoined && <MemberTools community={community} />}
    </Card>
  )
}

/** Whoever has created a community can't leave it. */
function JoinControl({ community }: { community: Community }) {
  const isOwn = useUser()?.user_id === community.founderId
  const join = useJoin(community)
  if (isOwn) return null
  return (
    <>
      <JoinButton join={join} about={community.name} />
      {join.dialog}
    </>
  )
}
