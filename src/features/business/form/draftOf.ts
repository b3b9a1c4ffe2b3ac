import { townOf } from '@/features/accounts/requests'
import { readLinks } from '@/features/people/rules/socialLinks'
import type { BusinessPageRecord } from '@/features/people/types'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { givenText } from '@/toolkit/rules/presence'
import { kindOf } from '../rules/pageRules'
import { weekOf } from '../rules/week'
import { profileTypes } from './options'
import type { BusinessDraft } from './types'

/** A stored page as the form edits it. Saved unchanged, it stays as it is. */
export const draftOf = (page: BusinessPageRecord): BusinessDraft => ({
  storeid: page.shop_id,
  businessStatus: givenText(page.status),
  profile: page.profile ? { uri: page.profile, video: false } : null,
  shopName: givenText(page.shop_name),
  store_category: page.category_id ? parseObjectToArray(page.store_category) : [],
  Address: kindOf(givenText(page.local_business), givenText(page.address)),
  addresstxt: givenText(page.address),
  zipcode: givenText(page.zipcode),
  cityid: givenText(page.city_id),
  stateid: givenText(page.state_id),
  cityandstate: townOf(page),
  Website: givenText(page.website),
  profileType: profileTypes.some(({ value }) => value === page.profile_type) ? page.profile_type : '',
  AboutStore: givenText(page.about_store),
  Email: givenText(page.contact_email),
  PhoneNo: givenText(page.phone_no),
  whatsapp_number: givenText(page.whatsapp_number),
  fb_messanger: givenText(page.fb_messanger),
  links: readLinks('page', page),
  contact: {
    contact_type: givenText(page.contact_type) || '0',
    contact_phone: givenText(page.contact_phone),
    contact_url: givenText(page.contact_url),
  },
  buisnessTime: weekOf(page.time),
})
