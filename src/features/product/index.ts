export { openProduct, productDetails } from './openProduct'
export { setMilesRange } from './productListSlice'
export { getProductDetails, setStatusToGiven } from './requests'
