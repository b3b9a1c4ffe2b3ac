import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The product and the other participant of several conversations, in the order of the request. */
export const getChatProductUserDetails = post(productApi.CHAT_PRODUCT_USER_DETAILS, { background: true })
