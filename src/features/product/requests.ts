import { rowsOf } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { productApi, settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'
import { appVersion } from '@/platform/device'
import { givenTexts } from '@/toolkit/rules/presence'
import { readReview } from './reviews/readReview'
import { readDeliveryCharge } from './rules/deliveryMethods'
import { productSetStatus } from './rules/productStatus'
import { plainDetails, type ProductView } from './types'

const askForDetails = post(productApi.PRODUCT_DETAIL, {
  emptyUserForGuests: true,
  read: (record) => ({
    ...record,
    ...textFields(record),
    ...givenTexts(record, [...plainDetails, 'pro_condition_id', 'price', 'quantity']),
  }),
})

/** As the server keeps it, for its edit. A text that it leaves out is empty. */
export const getProductDetails = (product_id: string) => askForDetails({ product_id, app_version: appVersion })

const askDeliveryCharge = post(settingsApi.DELIVERY_CHARGE, { read: readDeliveryCharge })

/** What the shops ask for bringing home what costs this `price`, "0" if it is free. Also available to guests. */
export const getDeliveryCharge = (price: string) =>
  askDeliveryCharge({ unregistered: client.currentUser() ? undefined : '1', price })

const countProductView = post(productApi.PRODUCT_ANALYTICS, {
  background: true,
  repeats: false,
  emptyUserForGuests: true,
})
export const productViewCountAdd = (view: ProductView) => countProductView({ ...view, view: '1' })

const updateStatus = post(productApi.UPDATE_PRODUCT_STATUS, { repeats: false })

/** Changes the status of a listing. If it becomes available again, its stock is set to one, or to that of its variants. */
export function setStatusToGiven(product_id: string, product_status: string, variants?: readonly object[]) {
  if (product_status !== productSetStatus.MarkedAvailable) return updateStatus({ product_id, product_status })
  const stock = variants ? { variant: '1', update_variants: JSON.stringify(variants) } : { quantity: '1' }
  return updateStatus({ product_id, product_status, ...stock })
}

/** Saves the reason why a listing was marked as sold. */
export const markSoldStatus = post(productApi.MARK_STATUS, { repeats: false })

/** The caller shows the result. */
export const deleteListing = post(productApi.DELETE_PRODUCT, { quiet: true, repeats: false })

/** The caller shows a refusal. */
export const reportProduct = post(productApi.REPORT_PRODUCT, { quiet: true, repeats: false })

/** The page shows without them. */
export const getProductReviews = post(productApi.PRODUCT_REVIEW_LIST, {
  background: true,
  read: (rows) => rowsOf(rows).map(readReview),
})

export const addProductReview = post(productApi.PRODUCT_ADD_REVIEW, { once: true })
