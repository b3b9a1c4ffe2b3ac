import type { Seed } from '../../storage/seed'
import { updateDeal, type StoredDeal } from './deals'

/** Works out the times of the deals that an earlier version has left. */
export const dealTimes: Seed = {
  name: 'deal times',
  plant(db) {
    for (const deal of db.all<StoredDeal>(`SELECT * FROM deal WHERE timezone = ''`)) updateDeal(db, deal, {})
  },
}
