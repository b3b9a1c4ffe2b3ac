import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { people } from '../accounts/demoPeople'
import { demoTabs } from '../boost/demoTabs'
import { activeTabOf } from '../people/activeTabOf'
import { sharedKinds } from '../sharing/listedItems'

/** What Theo shows of his workshop, the latest first. The last one is for the members of a community. */
const items: [kind: (typeof sharedKinds)[number], id: string][] = [
  ['post', '30018'],
  ['event', '40030'],
  ['product', '1005'],
  ['deal', '50018'],
  ['job', '60043'],
  ['post', '30904'],
]

export const demoTabItems: Seed = {
  name: 'items of a premium tab',
  after: [demoTabs],
  plant(db) {
    const tab = activeTabOf(db, people.theo.user_id)
    // In a database that people have lived in, it may be switched off.
    if (!tab) return
    items.forEach(([kind, item_id], place) =>
      db.insert('tab_share', { tab_id: tab.id, kind, item_id, created_at: ago((place + 1) * day) }),
    )
  },
}
