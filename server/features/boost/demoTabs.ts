/*
 * Gives Theo a premium tab with status '1', once the people it refers to exist.
 */
import type { Seed } from '../../storage/seed'
import { demoPeople, people } from '../accounts/demoPeople'

export const demoTabs: Seed = {
  name: 'premium tabs',
  after: [demoPeople],
  plant(db) {
    db.insert('premium_tab', { tab_id: db.newId(), user_id: people.theo.user_id, tab_name: 'Workshop', status: '1' })
  },
}
