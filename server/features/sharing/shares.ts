/*
 * Decides into which communities and premium tabs an item is shared, and charges for communities
 * that ask a fee. A request first finds the item through `itemToShare`, then compares the wanted
 * communities with those from `sharesOf`, takes a payment if one is due, and lets `setShares`
 * write the result. The rows of an item all carry the same `members_only`, which `setShares`
 * ensures and `audienceOf` relies on.
 */
import { communityApi } from '@/core/api/endpoints'
import { kindOf } from '@/features/content/kinds'
import { eventPrivacy } from '@/features/events/rules/eventCodes'
import type { ShareRecord } from '@/features/sharing/types'
import { answer, done, refuse } from '../../api/answers'
import { signedIn, type SignedInContext } from '../../api/endpoints'
import { choice, id, json, list, unread } from '../../api/fields'
import type { Database } from '../../storage/database'
import { findCommunity, sharingTerms } from '../communities/communities'
import { findItem, storedKind, type ItemName } from '../content/kinds'
import { ownItem } from '../content/ownItem'
import { liveFrom } from '../content/schedule'
import { paying } from '../payments/paying'
import { takePayment } from '../payments/takePayment'
import { activeTabOf } from '../people/activeTabOf'

const itemToShare = (context: SignedInContext, type: string, itemId: string) =>
  ownItem(context, kindOf('SharePostType', type), itemId)

/**
 * `is_paid` tells whether the community asks a fee now, read from its own row. The share itself
 * doesn't record a payment.
 */
const sharesOf = (db: Database, item: ItemName) =>
  db.all<ShareRecord>(
    `SELECT community_id, iif(members_only, '1', '0') AS is_selected_community, iif(share_cents, '1', '0') AS is_paid
     FROM community_share JOIN community USING (community_id) WHERE kind = ? AND item_id = ?`,
    item.kind,
    item.id,
  )

/** Whom an item is for, as long as its owner changes nothing. */
function audienceOf(db: Database, { kind, id }: ItemName, shares: readonly ShareRecord[]) {
  // The first share speaks for all, since they agree on `members_only`. Two members-only shares
  // give "only for members of its 2 communities", a single one names its community.
  const [share, ...others] = shares
  const name = share && findCommunity(db, share.community_id, '')?.group_name
  const members = share && `for members of ${others.length ? `its ${shares.length} communities` : `“${name}”`}`
  if (share?.is_selected_community === '1') return `only ${members}`
  const isPrivate =
    kind === 'event' && db.get('SELECT 1 FROM event WHERE event_id = ? AND event_privacy = ?', id, eventPrivacy.private)
  if (!isPrivate) return 'for everyone'
  // Without shares `members` is undefined and drops out, which leaves "only for its guests, and
  // for whoever has its link".
  return ['only for its guests', members, 'and for whoever has its link'].filter(Boolean).join(', ')
}

/** Puts an item into exactly these communities. Where it is already, it keeps its place in time. */
export function setShares(db: Database, item: ItemName, communityIds: readonly string[], membersOnly: boolean) {
  // The ids travel as one JSON parameter, so their number doesn't matter. An empty list matches no
  // id, and so takes the item out of all communities.
  db.run(
    'DELETE FROM community_share WHERE kind = ? AND item_id = ? AND community_id NOT IN (SELECT value FROM json_each(?))',
    item.kind,
    item.id,
    JSON.stringify(communityIds),
  )
  // A conflict updates `members_only` alone and leaves `created_at`. Kept rows are written too, so
  // that a changed audience reaches all of them.
  for (const communityId of communityIds) {
    db.run(
      `INSERT INTO community_share (kind, item_id, community_id, members_only, created_at) VALUES (?, ?, ?, ?, ?)
       ON CONFLICT DO UPDATE SET members_only = excluded.members_only`,
      item.kind,
      item.id,
      communityId,
      membersOnly,
      liveFrom(db, item),
    )
  }
}

/** Names a community that the sharer has been a member of, since it may be one of many ticks. */
function notOpen(db: Database, communityId: string, userId: string) {
  const community = findCommunity(db, communityId, userId)
  // An unknown community and one that was never joined get the same words, so the answer doesn't
  // give away its name.
  if (!community?.membership) return refuse('You can only share into active communities that you have joined.')
  return refuse(
    community.membership === 'member'
      ? `You can’t share into “${community.group_name}” at the moment. Please untick it.`
      : `You are not a member of “${community.group_name}” at the moment.`,
  )
}

const type = choice('1', '2', '3', '4', '5')

export const shareEndpoints = [
  signedIn(communityApi.GET_COMMMUNITY_IDS, { type, post_id: id }, (context) => {
    const { db, fields } = context
    const item = itemToShare(context, fields.type, fields.post_id)
    const shares = sharesOf(db, item)
    return answer(shares, { audience: `For now, it is ${audienceOf(db, item, shares)}.` })
  }),

  paying(
    communityApi.SHARE_POST_COMMUNITY,
    {
      type,
      post_id: id,
      community_id: json(list(id, 500)),
      is_selected_community: choice('0', '1'),
      ...unread('email', 'name', 'community_id_paid'),
    },
    (context) => {
      const { db, fields, user } = context
      const item = itemToShare(context, fields.type, fields.post_id)
      // Repeated ids count once, so a community ticked twice isn't charged twice.
      const wanted = [...new Set(fields.community_id)]
      const kept = sharesOf(db, item).filter(({ community_id }) => wanted.includes(community_id))
      // In A and B, with B and C wanted, B is kept and C is added. Terms are asked for C alone, so
      // a community that is closed to new shares doesn't keep its old ones from being saved.
      const added = wanted.filter((one) => !kept.some(({ community_id }) => community_id === one))
      const fees = added.flatMap((communityId) => {
        const terms = sharingTerms(db, communityId, user.user_id)
        if (!terms) throw notOpen(db, communityId, user.user_id)
        return terms.cents ? [terms] : []
      })
      // Counts new fees and kept paid shares together: one of each makes two and is refused. This
      // stands before the payment, so a refused choice costs nothing.
      if (fees.length + kept.filter(({ is_paid }) => is_paid === '1').length > 1) {
        throw refuse('You can share into one paid community at most.')
      }
      // After the check above there is one fee at most. Free communities have put nothing into the
      // list.
      for (const { cents, name } of fees) {
        takePayment(context, { amount: cents, name: `${item.title} in ${name}`, type: 'community', paid_for: item.id })
      }
      setShares(db, item, wanted, fields.is_selected_community === '1')
      return done(`Your choice for “${item.title}” has been saved.`)
    },
    ({ db, fields, user }, { asked }) => {
      // `asked` is the form of the earlier request, `fields` that of the present one. If the item
      // is gone, nothing counts as paid.
      const item = findItem(db, kindOf('SharePostType', asked.type), asked.post_id)
      const paid = item && sharesOf(db, item).find(({ is_paid }) => is_paid === '1')?.community_id
      // What has been paid for already isn't charged again.
      if (!paid || (fields.post_id === item.id && fields.community_id.includes(paid))) return undefined
      const name = findCommunity(db, paid, user.user_id)?.group_name
      const words = `Your ${storedKind(item.kind).noun} “${item.title}” has been shared into “${name}”.`
      return { id: item.id, words, type: storedKind(item.kind).pushType }
    },
  ),

  signedIn(communityApi.SHARE_POST_CUSTOM_TAB, { type, type_id: id, tab_id: id }, (context) => {
    const { db, fields, user } = context
    const item = itemToShare(context, fields.type, fields.type_id)
    // Somebody without an active tab gets undefined here, which equals no id, so they are refused
    // too.
    if (activeTabOf(db, user.user_id)?.id !== fields.tab_id)
      throw refuse('This needs an active Premium tab of your own.')
    // Sharing into the tab again changes nothing, and the item keeps its first time.
    db.run(
      'INSERT INTO tab_share (tab_id, kind, item_id, created_at) VALUES (?, ?, ?, ?) ON CONFLICT DO NOTHING',
      fields.tab_id,
      item.kind,
      item.id,
      new Date(),
    )
  }),
]
