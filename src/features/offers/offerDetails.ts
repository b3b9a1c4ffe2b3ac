import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import { readOffer } from './readOffer'
import type { OfferHead } from './types'

export const offerKind = recordKind<OfferHead>('offer', {
  idOf: (offer) => offer.offer_id,
  picture: AppImages.noOffers,
})

const getOfferDetails = post(OrdersApi.OFFER_DETAILS, { read: readOffer })

export const offerDetails = detailRecords(offerKind, (offer_id, options) => getOfferDetails({ offer_id }, options))
