export { openProduct, productDetails } from './openProduct'
export { setMilesRange } from './productListSlice'
