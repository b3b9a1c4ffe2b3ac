import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { appVersion } from '@/platform/device'
import { products } from './products'
import { readProductDetails } from './readProduct'
import { getProductDetails } from './requests'

export const productDetails = detailRecords(products, async (product_id) =>
  readOutcome(await getProductDetails({ product_id, app_version: appVersion }), readProductDetails),
)
