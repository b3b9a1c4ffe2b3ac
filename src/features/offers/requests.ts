import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getOfferDetails = post(OrdersApi.OFFER_DETAILS)
