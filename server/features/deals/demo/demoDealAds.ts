/*
 * Plants three adverts and one suggestion under 'deals', the name by which the list of deals also
 * asks placementsFor for what to show between its rows.
 */
import type { Seed } from '../../../storage/seed'
import { adverts, adviceOn, lines, placeAds, placeSuggestion } from '../../marketplace/demoAds'

/** What stands between the deals. */
export const demoDealAds: Seed = {
  name: 'deal ads',
  plant(db) {
    placeAds(db, 'deals', 4, adverts.tulips, adverts.iceCream, adverts.guitar)
    placeSuggestion(db, 'deals', 9, {
      story_suggestion_type: '2',
      title: 'Good to know about vouchers',
      story_suggested_json: lines(['Give them back in the first days', 'Refund policy', 'Read']),
      link: adviceOn('vouchers'),
    })
  },
}
