import { codeOf, type KindIn } from '@/features/content/kinds'
import type { OfferFields } from '@/features/deals/types'
import type { CardKind, PostList, PostRecord, PostRow } from '@/features/posts/types'
import { flagOf } from '@/toolkit/rules/presence'
import { shareLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'
import { canSee } from '../content/canSee'
import { countComments } from '../content/comments'
import { storedKind, type ItemName } from '../content/kinds'
import { mediaFields } from '../content/media'
import { isSaved } from '../content/saved'
import { dealRow } from '../deals/dealRecord'
import { storedDeal } from '../deals/deals'
import { followFlag } from '../people/follows'
import { publicUser } from '../people/publicUser'
import { storedPost, type StoredPost } from './posts'

/** What a card takes from a kind's table, as SQL, beside what `storedKinds` names. */
interface Card {
  title?: string
  text: string
  files?: string
  /** When it was posted. */
  time?: string
  /** Its text is written without markup. */
  isPlain?: true
}

const cards: Record<CardKind, Card> = {
  post: { title: 'title', text: 'caption' },
  product: { text: 'description', isPlain: true },
  event: { text: 'description' },
  deal: { text: 'description' },
  job: { text: 'description', files: `iif(company_logo = '', '[]', json_array(company_logo))` },
  profile: {
    title: 'store',
    text: 'about_store',
    files: `iif(profile = '', '[]', json_array(profile))`,
    time: `''`,
    isPlain: true,
  },
}

/** The name of a row among all that have cards. That of a post is its id. */
const rowId = ({ kind, id }: ItemName) => (kind === 'post' ? id : `${kind}-${id}`)

/** The thing that such a name stands for. */
export function itemOfRow(name: string): ItemName {
  const [kind, id] = name.split('-')
  return id && Object.hasOwn(cards, kind!) ? { kind: kind as CardKind, id } : { kind: 'post', id: name }
}

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' }

/** Cards take HTML. */
const escaped = (text: string) => text.replace(/[&<>]/g, (sign) => signs[sign] ?? sign)

const noTag = {
  button_name: '',
  post_type_id: '0',
  link: '',
  add_url: '0',
  tag_store: '0',
  tag_product: '0',
  product_id: '0',
  tag_event: '0',
  event_id: '0',
  tag_deals: '0',
  deals_id: '0',
  tag_job: '0',
  job_id: '0',
}

/** What the post's button says and opens. If that is gone, or hidden from the viewer, there is no button. */
function tagFields(db: Database, post: StoredPost, viewerId?: string): typeof noTag {
  const { tag_kind, tag_id, link, button_id, post_type_id } = post
  if (tag_kind && !canSee(db, tag_kind, tag_id, viewerId)) return { ...noTag, post_type_id }
  const button = db.get<{ button_name: string }>('SELECT button_name FROM post_button WHERE button_id = ?', button_id)
  return {
    ...noTag,
    button_name: button?.button_name ?? '',
    post_type_id,
    link,
    add_url: flagOf(link),
    tag_store: flagOf(tag_kind === 'profile'),
    ...(tag_kind === 'product' && { tag_product: '1', product_id: tag_id }),
    ...(tag_kind === 'event' && { tag_event: '1', event_id: tag_id }),
    ...(tag_kind === 'deal' && { tag_deals: '1', deals_id: tag_id }),
    ...(tag_kind === 'job' && { tag_job: '1', job_id: tag_id }),
  }
}

/** What only the cards of one kind have. */
function ownFields(db: Database, { kind, id }: ItemName, viewerId?: string): typeof noTag & Partial<OfferFields> {
  const post = kind === 'post' && storedPost(db, id)
  if (post) return tagFields(db, post, viewerId)
  const deal = kind === 'deal' && storedDeal(db, id)
  if (deal) {
    const { service_type, option, discount_type, discount_value } = dealRow(db, deal, viewerId)
    return { ...noTag, service_type, option, discount_type, discount_value }
  }
  return kind === 'job' ? { ...noTag, job_id: id } : noTag
}

/** What people have done with a row. */
function countsOf(db: Database, { kind, id }: ItemName, viewerId?: string) {
  const { likes, liked, times } = db.get<Record<'likes' | 'liked' | 'times', number | null>>(
    `SELECT count(*) AS likes, max(user_id = ?1) AS liked,
       (SELECT times FROM feed_share WHERE kind = ?2 AND item_id = ?3) AS times
     FROM feed_like WHERE kind = ?2 AND item_id = ?3`,
    viewerId ?? '',
    kind,
    id,
  )!
  return {
    saved: flagOf(isSaved(db, { kind, id }, viewerId)),
    story_like: flagOf(liked),
    like_count: String(likes),
    comment_count: String(countComments(db, kind, id)),
    share_count: String(times ?? 0),
  }
}

/** The code of a kind in a list. A post of the feed has none, and a boosted profile has one that no kind has. */
const typeIn = (list: PostList, kind: CardKind) =>
  kind === 'profile' ? kind : codeOf(list, kind satisfies KindIn<'FeedItemType'>) || undefined

/**
 * The card of anything that people post, or of a person with their store, for a list that has found it: whether the
 * viewer may see it is the list's affair. `list` says whose codes its `type` is of. Undefined if it is gone.
 */
export function postRow(db: Database, item: ItemName, list: PostList, viewerId?: string): PostRow | undefined {
  const kind = item.kind as CardKind
  const { table, id, owner, title, media } = storedKind(kind)
  const card = cards[kind]
  const row = db.get<Record<'user_id' | 'title' | 'text' | 'files' | 'stills' | 'created_at', string>>(
    `SELECT ${owner} AS user_id, ${card.title ?? title} AS title, ${card.text} AS text,
       ${card.files ?? media?.files} AS files, ${media?.stills ?? `'[]'`} AS stills, ${card.time ?? 'created_at'} AS created_at
     FROM ${table} WHERE ${id} = ?`,
    item.id,
  )
  const author = row && publicUser(db, row.user_id)
  if (!author) return undefined

  const { path_images, video_thumb } = mediaFields(row.files, row.stills)
  return {
    type: typeIn(list, kind),
    id: item.id,
    story_id: rowId(item),
    share_id: rowId(item),
    feed_type: kind === 'post' ? 1 : '2',
    is_profile_boost: flagOf(kind === 'profile'),
    user_id: row.user_id,
    sellerDetails: {
      seller_id: author.user_id,
      seller_name: author.first_name,
      profile: author.profile,
      is_subscription: author.is_subscription,
      verified: author.verified,
    },
    create_at: row.created_at,
    title: kind === 'post' ? row.title : escaped(row.title),
    caption: card.isPlain ? escaped(row.text) : row.text,
    path_images,
    video_thumb,
    ...countsOf(db, item, viewerId),
    sharable_link: shareLink(kind, item.id),
    ...ownFields(db, item, viewerId),
  }
}

/** A post as its page has it. */
export function postRecord(db: Database, post_id: string, viewerId: string): PostRecord | undefined {
  const row = postRow(db, { kind: 'post', id: post_id }, 'FeedItemType', viewerId)
  return row && { ...row, follow: followFlag(db, row.user_id, viewerId) }
}
