import { businessStatus } from '@/features/business/rules/codes'
import type { BusinessPageRecord } from '@/features/people/types'
import { findZip } from '../../maps/zipcodes'
import type { Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'

/** A row of the table `shop`. Its picture is the name of an upload, and its town is that of the zip code. */
export interface StoredPage extends Omit<
  BusinessPageRecord,
  'about_store' | 'city_id' | 'state_id' | 'city_name' | 'state_name' | 'store_category'
> {
  user_id: string
  created_at: string
}

/** Which pages the viewer may see: approved ones, and their own. The query calls the table `shop`. */
export const isOpenTo = (viewerId?: string): Condition => [
  '(shop.status = ? OR shop.user_id = ?)',
  businessStatus.approved,
  viewerId,
]

/** A person's business page, whoever may see it. */
export const pageOf = (db: Database, user_id: string) =>
  db.get<StoredPage>('SELECT * FROM shop WHERE user_id = ?', user_id)

/** The town of a page, in the same words as the look-up of its zip code. */
export function townOf({ zipcode }: Pick<StoredPage, 'zipcode'>) {
  const zip = findZip(zipcode)
  return { city_name: zip?.city ?? '', state_name: zip?.state ?? '' }
}
