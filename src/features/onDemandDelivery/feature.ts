import { later, type Feature, type ParamsOf } from '@/navigation/registry'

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
  interface RouteParams extends ParamsOf<typeof routes> {
    OnDemandDeliveryOrderDetails: { delivery_order_id: string }
  }
}

export const onDemandDelivery = {
  routes,
  ids: { OnDemandDeliveryOrderDetails: 'delivery_order_id' },
  slots: {
    opensNotified: { delivery: async () => (await import('./openDelivery')).openDelivery },
  },
} satisfies Feature
