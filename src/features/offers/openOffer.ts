import type { Opener } from '@/navigation/routes'
import { openLoaded } from '@/toolkit/screens/openLoaded'
import { offerDetails } from './offerDetails'

/** Loads an offer and opens its page. */
export const openOffer = (offer_id: string, navigation: Opener) =>
  openLoaded(offerDetails.load(offer_id), () => navigation.navigate('OfferDetail', { offer_id, fromOffer: true }))
