/*
 * Puts adverts and one suggestion among the jobs, each at a position given as a number. The seed
 * names demoAds as its predecessor, so those are planted before this one runs.
 */
import type { Seed } from '../../../storage/seed'
import { adverts, adviceOn, demoAds, lines, placeAds, placeSuggestion } from '../../marketplace/demoAds'

export const demoJobAds: Seed = {
  name: 'ads among the jobs',
  after: [demoAds],
  plant(db) {
    placeAds(db, 'jobs', 5, adverts.guitar, adverts.cake)
    placeSuggestion(db, 'jobs', 12, {
      story_suggestion_type: '2',
      title: 'Before the first day',
      story_suggested_json: lines(
        ['Nobody pays to be hired', 'Keep your money', 'Read'],
        ['Ask for pay and hours in writing', 'Good to have', 'Read'],
      ),
      link: adviceOn('working'),
    })
  },
}
