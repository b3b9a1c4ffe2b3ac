import { textFields } from '@/core/api/textFields'
import { kindOf } from '@/features/content/kinds'
import { readPerson } from '@/features/people/readPerson'
import { mediaOf } from '@/toolkit/rules/media'
import { givenText, isOn, told } from '@/toolkit/rules/presence'
import type { CardKind, Post, PostDetails, PostList, PostRecord, PostRow } from './types'

const countOf = (count: string | number | undefined) => Number(count) || 0

function kindIn(list: PostList, { type, is_profile_boost }: Partial<PostRow>): CardKind {
  if (is_profile_boost === '1') return 'profile'
  return (type ? kindOf(list, type) : 'post') ?? 'post'
}

/** Each kind has its id in a field of its own, and something else's may stand in the others. */
function idIn({ id, story_id, job_id }: Partial<PostRow>, kind: CardKind) {
  if (kind === 'post') return story_id || id
  return kind === 'job' && job_id && job_id !== '0' ? job_id : id
}

/** What the post is tagged with. Of several tags, the first of this order counts. */
function tagOf(row: Partial<PostRow>): Post['tag'] {
  const tags = [
    ['deal', row.tag_deals, row.deals_id],
    ['event', row.tag_event, row.event_id],
    ['job', row.tag_job, row.job_id],
    ['product', row.tag_product, row.product_id],
    ['profile', row.tag_store, row.user_id],
  ] as const
  const [kind, , id] = tags.find(([, isTagged, id]) => isTagged === '1' && id && id !== '0') ?? []
  return kind && id ? { kind, id } : null
}

/**
 * A row as it arrives, as a plain record; `list` says whose codes its `type` is of: the feed's, or those of communities
 * and premium tabs. Null if nobody has posted it.
 */
export function readPost(sent: Partial<PostRow>, list: PostList): Post | null {
  if (!sent.sellerDetails) return null
  const seller = textFields(sent.sellerDetails)
  const row = { ...sent, ...textFields(sent) }
  const kind = kindIn(list, row)
  const item_id = String(kind === 'profile' ? seller.seller_id : idIn(row, kind))
  const { service_type, option, discount_type, discount_value } = row
  return {
    post_id: kind === 'post' ? item_id : `${kind}-${item_id}`,
    kind,
    item_id,
    story_id: kind === 'post' ? item_id : (row.story_id ?? ''),
    share_id: isOn(row.feed_type) ? '' : (row.share_id ?? ''),
    author: readPerson({ ...seller, user_id: seller.seller_id || row.user_id, first_name: seller.seller_name }),
    community: row.community_id
      ? {
          id: row.community_id,
          name: row.community_name ?? '',
          image: row.community_image ?? '',
          isPaid: row.is_paid === '1',
        }
      : undefined,
    title: givenText(row.title),
    caption: givenText(row.caption),
    created_at: row.create_at ?? '',
    media: mediaOf({ path_images: row.path_images, video_thumb: row.video_thumb }, kind),
    liked: told(row.story_like, isOn),
    likes: countOf(row.like_count),
    saved: told(row.saved, isOn),
    comments: told(row.comment_count, countOf),
    shares: told(row.share_count, countOf),
    share_link: row.sharable_link ?? '',
    button: row.button_name ?? '',
    // What other things have there is no button's.
    link: (kind === 'post' && row.link) || '',
    tag: tagOf(row),
    post_type_id: row.post_type_id ?? '',
    offer:
      kind === 'deal' && service_type
        ? {
            service_type,
            option: option ?? '',
            discount_type: discount_type ?? '',
            discount_value: discount_value ?? '',
          }
        : undefined,
  }
}

/** The same where there is nothing but posts: such a record may say little of its author. */
export const readStory = (sent: Partial<PostRow>) =>
  readPost({ ...sent, sellerDetails: sent.sellerDetails || {} }, 'FeedItemType')

export function readPostDetails(record: PostRecord): PostDetails | null {
  const post = readStory(record)
  // From its own page, a post is saved by its own id.
  return post && { ...post, share_id: '', isFollowed: isOn(record.follow) }
}
