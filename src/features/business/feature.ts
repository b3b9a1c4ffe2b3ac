import type { Inquiry } from '@/features/people/types'
import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { listBussinessReducer } from './form/businessDraftSlice'
import { unsavedPage } from './form/unsavedPage'

const routes = later('Business page', 'ContactUsFormList')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    ContactUsForm: Inquiry
    AddBussiness: undefined
    /** `profile` is a seller's id, or a link that ends in it. */
    SellerMaster: { profile: string } | undefined
    AddTimeBussiness: undefined
  }
}

export const business = {
  routes: {
    ...routes,
    ContactUsForm: () => import('./inquiries/ContactUsForm'),
    SellerMaster: () => import('./master/SellerMaster'),
    AddBussiness: () => import('./form/AddBussiness'),
    AddTimeBussiness: () => import('./hours/AddTimeBussiness'),
  },
  ids: { ContactUsForm: 'type_id' },
  slices: { ListBussiness: listBussinessReducer },
  slots: { unsavedPage },
} satisfies Feature
