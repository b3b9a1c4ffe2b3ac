/** Why a product can't be had or edited, as toasts. Its page and the first screen of a purchase both check. */
export const refusals = {
  buyingOwn: { text: 'Cannot buy your own product.' },
  offeringForOwn: { text: 'Cannot make offer for your own product.' },
  notForSale: { text: 'Currently not available for sale.', duration: 3000 },
  variantIsGone: { text: 'This variant is no longer available. Please choose again.' },
  deliveryIsGone: { text: 'This way of delivery is no longer available. Please choose again.' },
  soldOut: { text: 'Product sold out.', type: 'danger' },
  editingSold: { text: 'Cannot edit when product is sold please mark available to edit.', duration: 5000 },
} as const
