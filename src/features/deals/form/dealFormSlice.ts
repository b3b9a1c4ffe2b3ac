import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import { codeType, dealPlace, discountType, serviceType } from '../rules/codes'
import type { DealDraft, OptionDraft } from './types'

export const newOption: OptionDraft = {
  id: '',
  option_title: '',
  regular_price: '',
  maximum_sell: '',
  discount_percentage: '25',
}

export const emptyDeal: DealDraft = {
  deals_id: '',
  name: '',
  category: null,
  start_date: '',
  end_date: '',
  timezone: '',
  type: dealPlace.inPerson,
  venue_location: '',
  zipcode: '',
  city: '',
  state: '',
  description: '',
  tags: [],
  business_name: '',
  business_website: '',
  images: [],
  mediaBefore: [],

  service_type: serviceType.plain,
  code_type: codeType.typed,
  discount_code: '',
  discount_type: discountType.percent,
  discount_value: '',
  option_array: [newOption],
  limit_pur_per_person: '',

  highlight_text: '',
  instructions: '',
  type_of_business: '',
  about_business: '',
}

declare module '@/core/store/state' {
  interface AppState {
    dealForm: DealDraft
  }
}

export const { reducer: dealFormReducer, change: changeDeal, fill: fillDeal } = formSlice('dealForm', emptyDeal)
export const useDealDraft = draftHook((state) => state.dealForm, changeDeal)
