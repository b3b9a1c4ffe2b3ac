import type { Feature } from '@/navigation/registry'
import { bookingMeansReducer, hasBooking, onDemandDeliveryReducer } from './bookingSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    OnDemandDeliveryAddress: undefined
    OnDemandDeliveryDropoffAddress: undefined
    OnDemandDeliveryItems: undefined
    /** The place of the item to change. */
    OnDemandDeliveryItemForm: { index?: string } | undefined
    OnDemandDeliverySelectDelivery: undefined
    OnDemandDeliveryConfirm: undefined
    OnDemandDeliveryOrderDetails: { delivery_order_id: string }
    OnDemandDeliveryCancelDelivery: { delivery_order_id: string }
  }
}

export const onDemandDelivery = {
  routes: {
    OnDemandDeliveryAddress: () => import('./booking/PickUpStep'),
    OnDemandDeliveryDropoffAddress: () => import('./booking/DropOffStep'),
    OnDemandDeliveryItems: () => import('./booking/ItemsStep'),
    OnDemandDeliveryItemForm: () => import('./booking/ItemFormStep'),
    OnDemandDeliverySelectDelivery: () => import('./booking/TimeStep'),
    OnDemandDeliveryConfirm: () => import('./booking/ConfirmStep'),
    OnDemandDeliveryOrderDetails: () => import('./booked/DeliveryPage'),
    OnDemandDeliveryCancelDelivery: () => import('./booked/CancelDelivery'),
  },
  ids: { OnDemandDeliveryOrderDetails: 'delivery_order_id', OnDemandDeliveryCancelDelivery: 'delivery_order_id' },
  flows: [
    {
      // The booking itself is kept on the device, and there is only one.
      drafts: ['bookingMeans'],
      begins: {
        OnDemandDeliveryAddress: () => true,
        OnDemandDeliveryOrderDetails: () => true,
        OnDemandDeliveryCancelDelivery: () => true,
      },
      steps: [
        'OnDemandDeliveryDropoffAddress',
        'OnDemandDeliveryItems',
        'OnDemandDeliveryItemForm',
        'OnDemandDeliverySelectDelivery',
        'OnDemandDeliveryConfirm',
      ],
    },
  ],
  slices: { onDemandDelivery: onDemandDeliveryReducer, bookingMeans: bookingMeansReducer },
  slots: {
    keepsWork: hasBooking,
    opensNotified: { delivery: async () => (await import('./openDelivery')).openDelivery },
  },
} satisfies Feature
