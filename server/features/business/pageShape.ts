import { businessKind, profileType } from '@/features/business/rules/codes'
import { pageRules } from '@/features/business/rules/pageRules'
import { timeOf } from '@/features/business/rules/week'
import { readLinks, socialLinkRules } from '@/features/people/rules/socialLinks'
import { refuse } from '../../api/answers'
import { check } from '../../api/check'
import type { Values } from '../../api/field'
import { choice, commaList, file, flag, id, json, list, matching, record, text } from '../../api/fields'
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

/** What counts of a business page's form. City and state come from the zip code. */
export const pageShape = {
  shop_name: line,
  profile: file('picture').optional,
  local_business: choice(...Object.values(businessKind)).or(businessKind.atCustomer),
  facebook_link: link,
  insta_link: link,
  ticktok_link: link,
  twiter_link: link,
  linked_in_link: link,
  yelp_link: link,
  google_link: link,
  time: json(list(businessDay, 7)).or([]),
  category_id: commaList(id, 50),
  phone_no: text(30).or(''),
  about_store: text(5000).or(''),
  whatsapp_number: text(30).or(''),
  fb_messanger: link,
  contact_type: choice('0', '1', '2', '3', '4').or('0'),
  contact_phone: text(30).or(''),
  contact_url: link,
  contact_email: text(254).or(''),
  address: line,
  zipcode: text(10).or(''),
  website: link,
  profile_type: choice(...Object.values(profileType)).or(''),
}

/** The columns that a form sets, once it has passed its own rules again. */
export function pageFrom(db: Database, fields: Values<typeof pageShape>) {
  const { about_store: _, profile: __, time, category_id, local_business, address, zipcode, ...texts } = fields
  const week = time.map((day) => ({ ...day, time: [...day.time] }))
  const place = findZip(zipcode)
  const { city_id, state_id } = placeIds(place)
  // A form in which no kind was chosen sends that of work at the customer's, without an address.
  const isUnchosen = local_business === businessKind.atCustomer && !address
  check([
    ...pageRules({
      buisnessTime: week,
      shopName: texts.shop_name,
      Address: isUnchosen ? false : local_business,
      addresstxt: address,
      store_category: category_id,
      Email: texts.contact_email,
      zipcode,
      cityid: city_id,
      stateid: state_id,
      Website: texts.website,
      fb_messanger: texts.fb_messanger,
      profileType: texts.profile_type,
    }),
    ...socialLinkRules(readLinks('page', texts)),
  ])
  const categories = { category_id: [...new Set(category_id)].join(',') }
  if (categoriesOf(db, categories).length < new Set(category_id).size) throw refuse('This category no longer exists.')
  return { ...texts, ...categories, local_business, address, zipcode: place?.zip ?? '', time: timeOf(week) }
}
