import { businessStatus } from '@/features/business/rules/codes'
import { linkFields, readLinks } from '@/features/people/rules/socialLinks'
import type { ProfileAddition } from '../people/profileAdditions'
import { pageOf, townOf } from './pages'
import { shopRow } from './shopRow'

/** What a person's profile tells of their business. A page that waits or was rejected shows to its owner alone. */
export const businessFields: ProfileAddition = (db, user_id, viewerId) => {
  const page = pageOf(db, user_id)
  if (!page || (page.status !== businessStatus.approved && user_id !== viewerId)) return {}
  return {
    store: [shopRow(db, page, viewerId)],
    business_status: page.status,
    business_phone_no: page.phone_no,
    address: page.address,
    ...townOf(page),
    zipcode: page.zipcode,
    phone_no: page.phone_no,
    website_link: page.website,
    contact_type: page.contact_type,
    contact_url: page.contact_url,
    contact_phone: page.contact_phone,
    social_media: linkFields('seller', readLinks('page', page)),
    google_link: page.google_link,
    time: page.time,
  }
}
