import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { OfferRecord } from './types'

export const getOfferDetails = post<OfferRecord>(OrdersApi.OFFER_DETAILS)
