import { linkFields } from '@/features/people/rules/socialLinks'
import { filePart } from '@/toolkit/upload/filePart'
import { businessKind } from '../rules/codes'
import { hasPlace } from '../rules/pageRules'
import { timeOf } from '../rules/week'
import type { BusinessPageFields } from '../types'
import type { BusinessDraft } from './types'

/** The draft as a save sends it. */
export const pageFields = (draft: BusinessDraft, user_email: string): BusinessPageFields => ({
  shop_name: draft.shopName,
  // The saved picture goes out as a file too: a page that names none has none.
  profile: draft.profile ? filePart(draft.profile) : '',
  local_business: draft.Address || businessKind.atCustomer,
  ...linkFields('page', draft.links),
  time: timeOf(draft.buisnessTime),
  category_id: draft.store_category.map(({ category_id }) => category_id).join(','),
  phone_no: draft.PhoneNo,
  about_store: draft.AboutStore,
  country_code: '+1',
  whatsapp_number: draft.whatsapp_number,
  fb_messanger: draft.fb_messanger,
  ...draft.contact,
  contact_email: draft.Email,
  user_email,
  looking_for: '2',
  address: hasPlace(draft.Address) ? draft.addresstxt : '',
  city_id: draft.cityid,
  state_id: draft.stateid,
  zipcode: draft.zipcode,
  website: draft.Website,
  profile_type: draft.profileType,
})
