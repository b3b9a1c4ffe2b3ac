import type { DeliveryItem, DeliveryOption } from '../types'

/** Options as the request for a charge takes them. */
export const chargedOptions = (selection: readonly DeliveryOption[]) =>
  JSON.stringify(selection.map(({ type, value }) => ({ type, value })))

/** The same for items. */
export const chargedItems = (items: readonly DeliveryItem[]) =>
  JSON.stringify(items.map(({ level, quantity, max_order }) => ({ level, qty: quantity, max_per_order: max_order })))
