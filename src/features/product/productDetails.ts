import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { appVersion } from '@/platform/device'
import { productKind } from './productKind'
import { readProductDetails } from './readProduct'

const getDetails = post(productApi.PRODUCT_DETAIL, { emptyUserForGuests: true, read: readProductDetails })

export const productDetails = detailRecords(productKind, (product_id) =>
  getDetails({ product_id, app_version: appVersion }),
)
