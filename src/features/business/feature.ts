import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later(
  'Business page',
  'AddBussiness',
  'SellerMaster',
  'ContactUsForm',
  'ContactUsFormList',
  'AddTimeBussiness',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const business = { routes } satisfies Feature
