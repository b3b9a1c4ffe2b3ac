import type { Seed } from '../../storage/seed'
import { demoPeople, people } from '../accounts/demoPeople'

/** Ben joined two days ago, so the reviewer still reads his comments first. */
export const demoCommenters: Seed = {
  name: 'commenters',
  after: [demoPeople],
  plant: (db) => void db.run("UPDATE user SET user_comment = '1' WHERE user_id = ?", people.ben.user_id),
}
