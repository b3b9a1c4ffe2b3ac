import { RootNavigation } from '@/navigation/RootNavigation'
import type { Opener } from '@/navigation/routes'
import { openLoaded } from '@/toolkit/screens/openLoaded'
import { offerDetails } from './offerDetails'

/** Loads an offer and opens its page, with `replace` in the place of the screen on top. */
export const openOffer = (offer_id: string, navigation: Opener, { replace = false } = {}) =>
  openLoaded(offerDetails.load(offer_id), () => {
    const params = { offer_id, fromOffer: true }
    if (replace) RootNavigation.replace('OfferDetail', params)
    else navigation.navigate('OfferDetail', params)
  })
