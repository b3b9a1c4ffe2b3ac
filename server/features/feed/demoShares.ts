/*
 * Fills the demo communities with shared posts, events, deals, products and jobs, then bills the
 * owners of what went into communities that charge for it. Planting goes in three passes that
 * depend on each other: the shares are inserted without a date, then dated like their items, then
 * read back for the payments, which take over that date. The items and communities are planted by
 * other seeds, which therefore come first.
 */
import type { ContentKind } from '@/features/content/kinds'
import type { Database } from '../../storage/database'
import type { Seed } from '../../storage/seed'
import { communities } from '../communities/demoCommunities'
import { demoCommunityLife, newerCommunities } from '../communities/demoCommunityLife'
import { findItem, storedKind } from '../content/kinds'
import { demoDeals } from '../deals/demo/demoDeals'
import { demoEvents } from '../events/demo/demoEvents'
import { demoJobs } from '../jobs/demo/demoJobs'
import { adverts, placeAds } from '../marketplace/demoAds'
import { demoCard } from '../payments/demoCards'
import { chargeLater } from '../payments/takePayment'
import { tillOf } from '../payments/till'
import { demoPosts } from '../posts/demo/demoPosts'
import { demoProducts } from '../product/demo/demoProducts'
import { demoHiddenListings } from '../sharing/demoHiddenListings'
import { sharedKinds, type SharedKind } from '../sharing/listedItems'

const { makers, market, gifts, plants, runners, yardSales, jazz } = communities
const { books, bread, cyclists, stars, football, repair, dogs, painters, meadow, soup, parents } = newerCommunities

/**
 * Partial, as a community may leave out kinds: the runners, for one, have no deal and no job.
 */
type Shares = Partial<Record<SharedKind, string[]>>

/** What members have shared for everyone. */
const shares: [{ id: string }, Shares][] = [
  [
    makers,
    {
      post: ['30002', '30018', '30040', '30011', '30031', '30014', '30027'],
      event: ['40031', '40030', '40009', '40029'],
      deal: ['50001', '50019', '50018'],
      product: ['1003', '1006', '1002', '1012', '1005', '1015', '1010'],
      job: ['60043', '60022', '60013'],
    },
  ],
  [
    market,
    {
      post: ['30008', '30026', '30003'],
      event: ['40013', '40014'],
      deal: ['50014', '50002'],
      product: ['1140', '1142', '1134'],
      job: ['60029'],
    },
  ],
  [gifts, { post: ['30027'], event: ['40029'], deal: ['50016'], product: ['1017', '1011', '1009', '1082'] }],
  [
    plants,
    {
      post: ['30001', '30020', '30037'],
      event: ['40006', '40007'],
      deal: ['50011', '50005'],
      product: ['1069', '1070', '1065'],
      job: ['60011'],
    },
  ],
  [runners, { post: ['30036', '30034'], event: ['40017', '40018'], product: ['1087'] }],
  [yardSales, { post: ['30030', '30022'], event: ['40027'], product: ['1025', '1030', '1161'] }],
  [jazz, { post: ['30005'], event: ['40002', '40003', '40035'], deal: ['50007'], product: ['1127', '1128'] }],
  [books, { post: ['30033', '30035'], event: ['40032'] }],
  [bread, { post: ['30003', '30021'], event: ['40033'], deal: ['50002'], product: ['1134'], job: ['60003'] }],
  [
    cyclists,
    { post: ['30016', '30034'], event: ['40037'], deal: ['50004', '50017'], product: ['1109'], job: ['60006'] },
  ],
  [stars, { post: ['30023'], event: ['40044'], deal: ['50013'], product: ['1161'] }],
  [football, { post: ['30013'], event: ['40024', '40025'], product: ['1096'] }],
  [repair, { post: ['30014', '30010'], event: ['40009', '40010'], product: ['1159', '1155'], job: ['60018'] }],
  [dogs, { post: ['30004', '30012'], product: ['1148'], job: ['60038'] }],
  [painters, { post: ['30011'], deal: ['50010'], product: ['1007'], job: ['60021'] }],
  [meadow, { post: ['30037'], product: ['1068'] }],
  [soup, { post: ['30032', '30006'], event: ['40036'] }],
  [parents, { post: ['30039'], job: ['60033', '60034'], product: ['1063'] }],
]

/** Some communities take a fee from whoever shares into them. */
function payForShares(db: Database) {
  // The fee and the share are read together, one row for each share. An item in two communities
  // that charge, as 50002 would be if both the market and the bakers did, gives two bills.
  const paid = db.all<{ kind: ContentKind; id: string; cents: number; community: string; created_at: string }>(
    `SELECT kind, item_id AS id, share_cents AS cents, group_name AS community, community_share.created_at
     FROM community_share JOIN community USING (community_id) WHERE share_cents > 0`,
  )
  for (const { kind, id, cents, community, created_at } of paid) {
    // The "!" rests on every shared item being there; a share of an unknown id would stop the
    // seeding here.
    const { title, owner } = findItem(db, kind, id)!
    // Both the item and the community are in the name, so that two bills for one item can be told
    // apart, while paid_for holds the item's id alone.
    const bill = { amount: cents, name: `${title} in ${community}`, type: 'community', paid_for: id }
    // The item's owner pays, whoever the community belongs to.
    const payment = chargeLater(tillOf(db), { ...bill, user_id: owner, card: demoCard(db) })
    // The payment is moved to the moment of the share, so it doesn't carry the time of the
    // seeding.
    db.update('payment', { payment_id: payment?.payment_id }, { created_at })
  }
}

/**
 * Each seed named here plants rows that the shares below point to or that payForShares looks up.
 */
export const demoShares: Seed = {
  name: 'shares into communities',
  after: [demoCommunityLife, demoHiddenListings, demoPosts, demoEvents, demoDeals, demoJobs, demoProducts],
  plant(db) {
    for (const [{ id: community_id }, byKind] of shares) {
      for (const [kind, ids] of Object.entries(byKind)) {
        for (const item_id of ids) {
          // The date stays empty for now, because the ids alone don't tell it; the updates below
          // fill it in.
          db.insert('community_share', { kind, item_id, community_id, members_only: 0, created_at: '' })
        }
      }
    }
    // People share what they have just posted, also what is for members only.
    for (const kind of sharedKinds) {
      const { table, id } = storedKind(kind)
      // The inner query takes item_id from the share being updated. There is no condition on the
      // community, so shares that were in the table before this seed are dated anew as well. The
      // table and column names come from storedKind, as SQL can't bind names; only the kind is
      // bound.
      db.run(
        `UPDATE community_share SET created_at = (SELECT created_at FROM ${table} WHERE ${id} = item_id) WHERE kind = ?`,
        kind,
      )
    }
    // Has to follow the updates: before them the shares planted here have an empty date, and their
    // payments would copy it.
    payForShares(db)
    placeAds(db, 'community', 5, adverts.tulips, adverts.guitar)
  },
}
