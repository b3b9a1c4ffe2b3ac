import { later, type Feature, type ParamsOf } from '@/navigation/routes'
import { badgeCountsReducer } from './badgeCounts'

const routes = later(
  'Orders',
  'notificationScreen',
  'DisputeOrder',
  'CancelAndRedundStepOne',
  'CancelAndRedundStepTwo',
  'BuyOrderDetail',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const orders: Feature = { routes, slices: { badgeCounts: badgeCountsReducer } }
