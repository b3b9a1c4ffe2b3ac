import { sellerApi } from '@/core/api/endpoints'
import type { BusinessFields, PublicUser, SellerProfileRecord } from '@/features/people/types'
import { anyone } from '../../api/endpoints'
import { id } from '../../api/fields'
import { shareLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'
import { followCounts } from '../accounts/followCounts'
import { activeTabOf } from './activeTabOf'
import { followFlag } from './follows'
import { addedTo } from './profileAdditions'
import { publicColumns, requireAccount, toPublicUser } from './publicUser'
import { ratingOf } from './ratings'

const noBusiness: BusinessFields = {
  store: [],
  business_status: '0',
  business_phone_no: '',
  address: '',
  city_name: '',
  state_name: '',
  phone_no: '',
  website_link: '',
  contact_type: '',
  contact_url: '',
  contact_phone: '',
  social_media: {},
  google_link: '',
  time: '',
}

interface Row extends PublicUser, Pick<SellerProfileRecord, 'about_store' | 'zipcode' | 'social_link'> {
  deleted_at: string | null
}

/** A person's public profile, as a viewer or a guest sees it. */
export function sellerProfile(db: Database, user_id: string, viewerId?: string): SellerProfileRecord | undefined {
  const found = db.get<Row>(
    `SELECT ${publicColumns}, about_store, zipcode, social_link, deleted_at FROM user WHERE user_id = ?`,
    user_id,
  )
  if (!found) return undefined
  const { deleted_at, ...row } = found
  const tab = activeTabOf(db, user_id)
  const added = addedTo(db, user_id, viewerId)
  return {
    ...noBusiness,
    ...added,
    ...row,
    ...toPublicUser(row),
    about_store: row.about_store || (added.about_store ?? ''),
    // That of the business address, which need not be where they live.
    zipcode: added.zipcode || row.zipcode,
    ...ratingOf(db, user_id),
    ...followCounts(db, user_id),
    follow: followFlag(db, user_id, viewerId),
    tab_id: tab?.id ?? '',
    tab_name: tab?.tab_name ?? '',
    store_link: deleted_at ? '' : shareLink('profile', user_id),
    ...(deleted_at && { has_left: '1' }),
  }
}

export const sellerProfileEndpoint = anyone(sellerApi.GET_PROFILE, { seller_id: id }, ({ db, fields, user }) => {
  requireAccount(db, fields.seller_id)
  return sellerProfile(db, fields.seller_id, user?.user_id)!
})
