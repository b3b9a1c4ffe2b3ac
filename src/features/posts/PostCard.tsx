import { openItem } from '@/features/content/openItem'
import { DealPrice } from '@/features/deals/DealPrice'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { AuthorHeader, CommunityHeader } from './card/CardHeader'
import { CardMedia } from './card/CardMedia'
import { cardName } from './card/cardName'
import { CardText } from './card/CardText'
import { PostActions } from './card/PostActions'
import { CardButton, PostCounts } from './card/PostCounts'
import type { Post } from './types'
import { usePostActions } from './usePostActions'

/** Where the card stands. The list gives it its distance from the edges. */
const variants = {
  feed: { header: 'author', hasStar: true },
  /** A seller's page. */
  store: { header: 'author', hasStar: true },
  /** A premium member's own tab. */
  tab: { header: 'author', hasStar: false },
  /** The lists of communities, and the page of one. */
  community: { header: 'community', hasStar: false },
} as const

interface Props {
  post: Post
  variant?: keyof typeof variants
  /** What is shared above the card's link. */
  shareTitle?: string
}

/** Anything that people post, in a list: who has posted it, its text and media, and what others do with it. */
export function PostCard({ post, variant = 'feed', shareTitle }: Props) {
  const { kind, community, button, offer } = post
  const { header, hasStar } = variants[variant]
  const actions = usePostActions(post, 'list', shareTitle)
  const name = cardName(post)
  const hasActions = kind === 'post' || (kind === 'product' && variant === 'feed')

  return (
    <Card style={{ paddingBottom: 0 }}>
      <Column gap={10}>
        {header === 'community' && community ? (
          <CommunityHeader
            post={post}
            community={community}
            onCommunity={() => openItem('community', community.id)}
            onAuthor={actions.openAuthor}
          />
        ) : (
          <AuthorHeader
            post={post}
            onAuthor={actions.openAuthor}
            star={hasStar && kind !== 'profile' ? actions.star : undefined}
          />
        )}
        <CardText post={post} onPress={actions.open} />
        {offer && <DealPrice offer={offer} place="feed" />}
        {post.media.length > 0 && <CardMedia media={post.media} about={name} onPress={actions.open} />}
      </Column>
      <PostCounts post={post}>
        {button ? <CardButton label={button} about={name} onPress={actions.pressButton} /> : null}
        {kind === 'profile' && (
          <CardButton label="Contact" about={post.author.first_name} onPress={actions.openAuthor} />
        )}
      </PostCounts>
      {hasActions && <PostActions post={post} about={name} actions={actions} onComments={actions.open} />}
    </Card>
  )
}
