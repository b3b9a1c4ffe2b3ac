import { apiCall } from '@/core/api/apiCall'
import { productApi, settingsApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'

/** These requests are aborted when the user leaves their list. */
export const fetchProducts = apiCall('FETCH_PRODUCT_LIST', productApi.PRODUCT_LIST, { cancelable: true })
export const fetchSearchProducts = apiCall('FETCH_SEARCH_PRODUCT_LIST', productApi.SEARCH_PRODUCT, {
  cancelable: true,
})

export const getProductConditions = post(productApi.PRODUCT_CONDITION)
export const getStartPage = get(settingsApi.GET_START_PAGE, { background: true })
