import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { PersonName } from '@/features/people/PersonName'
import { PremiumMark } from '@/features/people/UserBadges'
import { formatDate } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import type { useSaveButton } from '@/toolkit/screens/useSaveButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Post } from '../types'

/** How long ago it was posted, for everyone to see. */
function PostAge({ created_at }: Pick<Post, 'created_at'>) {
  const now = useNow()
  return (
    <Row gap={4}>
      <Icon name="world" size={14} color="secondary" />
      {created_at !== '' && (
        <Text variant="note" color="secondary" lines={1}>
          {formatDate(created_at, now)}
        </Text>
      )}
    </Row>
  )
}

interface AuthorProps {
  post: Post
  onAuthor: () => void
  /** Left out where things aren't saved. */
  star?: ReturnType<typeof useSaveButton>
  /** Stands before the star. */
  children?: ReactNode
}

export const AuthorHeader = ({ post: { author, created_at }, onAuthor, star, children }: AuthorProps) => (
  <Row gap={12}>
    <Touch onPress={onAuthor} style={styles.who}>
      <Row gap={12}>
        <Avatar source={author.profile} name={author.first_name} />
        <Column fill gap={2}>
          <PersonName person={author} />
          <PostAge created_at={created_at} />
        </Column>
      </Row>
    </Touch>
    {children}
    {star && <IconButton icon="star" {...star} size={24} color={star.filled ? 'action' : 'text'} />}
  </Row>
)

interface CommunityProps {
  post: Post
  community: NonNullable<Post['community']>
  onCommunity: () => void
  onAuthor: () => void
}

/** In the lists of communities, the community comes first, and who has posted there second. */
export const CommunityHeader = ({ post, community, onCommunity, onAuthor }: CommunityProps) => (
  <Row gap={12}>
    {/* The name beside it says the same to a screen reader. */}
    <Touch onPress={onCommunity} aria-hidden tabIndex={-1}>
      <Avatar source={community.image} name={community.name} />
    </Touch>
    <Column fill gap={2}>
      <Touch onPress={onCommunity} hitSlop={{ top: 12 }} style={styles.shrink}>
        <Row gap={4}>
          <Text variant="title" lines={1} style={styles.shrink}>
            {community.name}
          </Text>
          {community.isPaid && <PremiumMark />}
        </Row>
      </Touch>
      <Row gap={8}>
        <Touch onPress={onAuthor} hitSlop={{ bottom: 12 }} style={styles.shrink}>
          <Text variant="note" weight="semiBold" color="secondary" lines={1}>
            {post.author.first_name}
          </Text>
        </Touch>
        <PostAge created_at={post.created_at} />
      </Row>
    </Column>
  </Row>
)

const styles = StyleSheet.create({
  who: { flex: 1, minWidth: 0 },
  shrink: { flexShrink: 1 },
})
