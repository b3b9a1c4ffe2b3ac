import { OrdersApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { OfferRecord } from './types'

export const getOfferDetails = post<OfferRecord>(OrdersApi.OFFER_DETAILS)
