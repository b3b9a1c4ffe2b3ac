import { detailRecords } from '@/core/store/detailRecords'
import { appVersion } from '@/platform/device'
import { products } from './products'
import { readProductDetails } from './readProduct'
import { getProductDetails } from './requests'

export const productDetails = detailRecords(products, async (product_id) => {
  const outcome = await getProductDetails({ product_id, app_version: appVersion })
  return { ...outcome, data: outcome.data && readProductDetails(outcome.data) }
})
