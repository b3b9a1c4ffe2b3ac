import type { Inquiry } from '@/features/people/types'
import type { Feature } from '@/navigation/registry'
import { listBussinessReducer } from './form/businessDraftSlice'
import { unsavedPage } from './form/unsavedPage'

declare module '@/navigation/routes' {
  interface RouteParams {
    ContactUsForm: Inquiry
    ContactUsFormList: undefined
    AddBussiness: undefined
    /** `profile` is a seller's id, or a link that ends in it. */
    SellerMaster: { profile: string } | undefined
    AddTimeBussiness: undefined
  }
}

export const business = {
  routes: {
    ContactUsForm: () => import('./inquiries/ContactUsForm'),
    ContactUsFormList: () => import('./inquiries/ContactUsFormList'),
    SellerMaster: () => import('./master/SellerMaster'),
    AddBussiness: () => import('./form/AddBussiness'),
    AddTimeBussiness: () => import('./hours/AddTimeBussiness'),
  },
  ids: { ContactUsForm: ['isFrom', 'type_id'] },
  slices: { ListBussiness: listBussinessReducer },
  flows: [{ drafts: ['ListBussiness'], begins: { AddBussiness: () => true }, steps: ['AddTimeBussiness'] }],
  slots: { unsavedPage },
} satisfies Feature
