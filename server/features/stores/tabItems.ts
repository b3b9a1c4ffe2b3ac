/*
 * Answers with the cards of one tab. Each kind that can be shared lives in a table of its own, so
 * a SELECT is built for each and the database sorts their union as one list. Each row found then
 * becomes a card for whoever asks.
 */
import { PremiumTabApi } from '@/core/api/endpoints'
import { anyone } from '../../api/endpoints'
import { id } from '../../api/fields'
import type { Condition } from '../../storage/conditions'
import { storedKind } from '../content/kinds'
import { isListed, sharedKinds, type SharedKind } from '../sharing/listedItems'
import { activeTabOf } from '../people/activeTabOf'
import { postRow } from '../posts/postRow'

/** What a premium member has put into a tab of their own, the latest first. */
export const tabItemsEndpoint = anyone(
  PremiumTabApi.GTE_CUSTOME_TAB_POST_DATA,
  { tab_id: id },
  ({ db, fields: { tab_id }, user }) => {
    const owner = db.get<{ user_id: string }>('SELECT user_id FROM premium_tab WHERE tab_id = ?', tab_id)
    // An unknown tab, or one that isn't its owner's active tab, looks like an empty one.
    if (!owner || activeTabOf(db, owner.user_id)?.id !== tab_id) return []

    // The SQL comes first, then its values in the order of the question marks: tab_id, kind, and
    // those that isListed adds.
    const selects = sharedKinds.map((kind): Condition => {
      const { table, id } = storedKind(kind)
      const [isSeen, ...values] = isListed(kind, user?.user_id)
      return [
        `SELECT shared.kind, item_id AS id, shared.created_at AS shared_at
         FROM tab_share AS shared JOIN ${table} ON ${table}.${id} = item_id
         WHERE tab_id = ? AND shared.kind = ? AND ${isSeen}`,
        tab_id,
        kind,
        ...values,
      ]
    })
    // Values are flattened in the order in which the SELECTs are joined, which keeps them matched.
    // Items without a card drop out.
    return db
      .all<{ kind: SharedKind; id: string }>(
        `${selects.map(([sql]) => sql).join(' UNION ALL ')} ORDER BY shared_at DESC, id`,
        ...selects.flatMap(([, ...values]) => values),
      )
      .flatMap((item) => postRow(db, item, 'SharePostType', user?.user_id) ?? [])
  },
)
