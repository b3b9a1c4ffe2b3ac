import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later(
  'Delivery on demand',
  'OnDemandDeliveryAddress',
  'OnDemandDeliveryDropoffAddress',
  'OnDemandDeliveryItems',
  'OnDemandDeliveryItemForm',
  'OnDemandDeliverySelectDelivery',
  'OnDemandDeliveryConfirm',
  'OnDemandDeliveryOrderDetails',
  'OnDemandDeliveryCancelDelivery',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const onDemandDelivery = {
  routes,
  slots: {
    opensNotified: { delivery: async () => (await import('./openDelivery')).openDelivery },
  },
} satisfies Feature
