import type { Inquiry } from '@/features/people/types'
import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Business page', 'AddBussiness', 'SellerMaster', 'ContactUsFormList', 'AddTimeBussiness')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    ContactUsForm: Inquiry
  }
}

export const business = {
  routes: { ...routes, ContactUsForm: () => import('./inquiries/ContactUsForm') },
  ids: { ContactUsForm: 'type_id' },
} satisfies Feature
