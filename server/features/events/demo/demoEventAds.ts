/*
 * Plants adverts and a suggestion among the events, with the same placing functions that the
 * marketplace demo offers. The adverts are ready-made there, while the suggestion is written out
 * here and links to theo's page.
 */
import { shopPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { adverts, lines, pageOf, placeAds, placeSuggestion } from '../../marketplace/demoAds'

/** What stands between the events. */
export const demoEventAds: Seed = {
  name: 'event ads',
  plant(db) {
    placeAds(db, 'events', 3, adverts.guitar, adverts.cake, adverts.bikes)
    placeSuggestion(db, 'events', 10, {
      story_suggestion_type: '1',
      promoted: '1',
      image: shopPhotos.pottery,
      title: 'A room for your event',
      story_suggested_json: lines(['The pottery seats thirty', 'Evenings and Sundays', 'Ask']),
      note: 'Lindqvist Stoneware, Oak Road',
      button_text: 'Visit',
      link: pageOf('theo'),
    })
  },
}
