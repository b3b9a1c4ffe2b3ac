import { townOf } from '@/features/accounts/requests'
import { readLinks } from '@/features/people/rules/socialLinks'
import type { BusinessPageRecord } from '@/features/people/types'
import { kindOf } from '../rules/pageRules'
import { weekOf } from '../rules/week'
import { emptyBusiness } from './businessDraftSlice'
import { profileTypes } from './options'
import type { BusinessDraft } from './types'

/** Older pages hold the text "null" for what they lack. */
export const written = (text: string | null | undefined) => (!text || text === 'null' ? '' : String(text))

/** A stored page as the form edits it. Saved unchanged, it stays as it is. */
export const draftOf = (page: BusinessPageRecord): BusinessDraft => ({
  ...emptyBusiness,
  storeid: page.shop_id,
  businessStatus: written(page.status),
  profile: page.profile ? { uri: page.profile, video: false } : null,
  shopName: written(page.shop_name),
  store_category: page.category_id ? (page.store_category ?? []) : [],
  Address: kindOf(written(page.local_business), written(page.address)),
  addresstxt: written(page.address),
  zipcode: written(page.zipcode),
  cityid: written(page.city_id),
  stateid: written(page.state_id),
  cityandstate: townOf(page),
  Website: written(page.website),
  profileType: profileTypes.some(({ value }) => value === page.profile_type) ? page.profile_type : '',
  AboutStore: written(page.about_store),
  Email: written(page.contact_email),
  PhoneNo: written(page.phone_no),
  whatsapp_number: written(page.whatsapp_number),
  fb_messanger: written(page.fb_messanger),
  links: readLinks('page', page),
  contact: {
    contact_type: written(page.contact_type) || '0',
    contact_phone: written(page.contact_phone),
    contact_url: written(page.contact_url),
  },
  buisnessTime: weekOf(page.time),
})
