/*
 * Plants two adverts and a suggestion among the business pages.
 */
import { shopPhotos } from '../../photos'
import type { Seed } from '../../storage/seed'
import { adverts, lines, pageOf, placeAds, placeSuggestion } from '../marketplace/demoAds'

/**
 * The key `pages` has to match the one that the shop search hands to `placementsFor`, or the ads
 * would not turn up there.
 */
export const pageAds: Seed = {
  name: 'ads among the business pages',
  plant(db) {
    placeAds(db, 'pages', 3, adverts.cake, adverts.bikes)
    placeSuggestion(db, 'pages', 8, {
      story_suggestion_type: '1',
      promoted: '1',
      image: shopPhotos.bookshop,
      title: 'Story hour on Sunday',
      story_suggested_json: lines(['Bring a cushion', 'From 3 PM, for ages 4 to 8', 'Join']),
      note: 'Turn the Page',
      button_text: 'Visit',
      link: pageOf('fiona'),
    })
  },
}
