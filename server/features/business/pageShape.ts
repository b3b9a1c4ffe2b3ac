import { businessKind, profileType } from '@/features/business/rules/codes'
import { kindOf, pageRules } from '@/features/business/rules/pageRules'
import { timeOf } from '@/features/business/rules/week'
import { readLinks, socialLinkRules } from '@/features/people/rules/socialLinks'
import { check } from '../../api/check'
import { pickShape, type Values } from '../../api/field'
import { choice, commaList, file, flag, id, json, list, matching, record, text, unread } from '../../api/fields'
import { findZip } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { placeIds } from '../accounts/locations'
import { categoriesOf } from './categories'

/** Left out it counts as empty, and the rules of the form then say so in their words. */
const line = text(200).or('')
const link = text(2000).or('')
const clockTime = matching(/^(0[1-9]|1[0-2]):[0-5]\d [AP]M$/).or('')

const businessDay = record({
  day: matching(/^(Sun|Mon|Tues|Wednes|Thurs|Fri|Satur)day$/i),
  isOpen: flag,
  is24Hour: flag,
  time: list(record({ openTime: clockTime, closeTime: clockTime }), 24),
})

/** What a page's row keeps as the form has it, in columns of the same names. */
const plainShape = {
  shop_name: line,
  local_business: choice(...Object.values(businessKind)).or(businessKind.atCustomer),
  facebook_link: link,
  insta_link: link,
  ticktok_link: link,
  twiter_link: link,
  linked_in_link: link,
  yelp_link: link,
  google_link: link,
  phone_no: text(30).or(''),
  whatsapp_number: text(30).or(''),
  fb_messanger: link,
  contact_type: choice('0', '1', '2', '3', '4').or('0'),
  contact_phone: text(30).or(''),
  contact_url: link,
  contact_email: text(254).or(''),
  address: line,
  website: link,
  profile_type: choice(...Object.values(profileType)).or(''),
}

export const pageShape = {
  ...plainShape,
  profile: file('picture').optional,
  time: json(list(businessDay, 7)).or([]),
  category_id: commaList(id, 50),
  about_store: text(5000).or(''),
  zipcode: text(10).or(''),
  // Known by the zip code and the account.
  ...unread('city_id', 'state_id', 'country_code', 'user_email', 'looking_for'),
}

/** All that a form sets of a page but the picture, once it has passed the form's own rules again. */
export function pageFrom(db: Database, fields: Values<typeof pageShape>) {
  const { local_business, address, zipcode } = fields
  const category_ids = [...new Set(fields.category_id)]
  const category_id = category_ids.join(',')
  const week = fields.time.map((day) => ({ ...day, time: [...day.time] }))
  const place = findZip(zipcode)
  const { city_id: cityid, state_id: stateid } = placeIds(place)
  check([
    ...pageRules({
      buisnessTime: week,
      shopName: fields.shop_name,
      Address: kindOf(local_business, address),
      addresstxt: address,
      store_category: category_ids,
      Email: fields.contact_email,
      zipcode,
      cityid,
      stateid,
      Website: fields.website,
      fb_messanger: fields.fb_messanger,
      profileType: fields.profile_type,
    }),
    ...socialLinkRules(readLinks('page', fields)),
    [categoriesOf(db, { category_id }).length === category_ids.length, 'This category no longer exists.'],
  ])
  return { ...pickShape(plainShape, fields), category_id, zipcode: place?.zip ?? '', time: timeOf(week) }
}
