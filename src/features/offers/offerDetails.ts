import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import { readOffer } from './readOffer'
import { getOfferDetails } from './requests'
import type { OfferHead } from './types'

export const offers = recordKind<OfferHead>('offer', { idOf: (offer) => offer.offer_id })

export const offerDetails = detailRecords(offers, async (offer_id, options) =>
  readOutcome(await getOfferDetails({ offer_id }, options), readOffer),
)
