import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import { readSocialLink } from '@/features/people/rules/socialLinks'
import type { BusinessDraft } from './types'

export const emptyBusiness: BusinessDraft = {
  storeid: '',
  businessStatus: '',
  profile: null,
  shopName: '',
  store_category: [],
  Address: false,
  addresstxt: '',
  zipcode: '',
  cityid: '',
  stateid: '',
  cityandstate: '',
  Website: '',
  profileType: '',
  AboutStore: '',
  Email: '',
  PhoneNo: '',
  whatsapp_number: '',
  fb_messanger: '',
  links: readSocialLink(''),
  contact: { contact_type: '0', contact_phone: '', contact_url: '' },
  buisnessTime: [],
}

declare module '@/core/store/state' {
  interface AppState {
    ListBussiness: BusinessDraft
  }
}

export const {
  reducer: listBussinessReducer,
  change: changeBusiness,
  fill: fillBusiness,
} = formSlice('ListBussiness', emptyBusiness)
export const useBusinessDraft = draftHook((state) => state.ListBussiness, changeBusiness)
