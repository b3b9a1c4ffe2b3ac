/*
 * Plants the demo feed's paid content: one boosted post, three adverts and a card of suggestions.
 * The seeds named in "after" come first, since the boost is for a post that has to exist by then.
 */
import type { Seed } from '../../storage/seed'
import { demoBoosts } from '../boost/demoBoosts'
import { payDemoBoost } from '../boost/payDemoBoost'
import { adverts, adviceOn, lines, placeAds, placeSuggestion } from '../marketplace/demoAds'
import { demoPosts, idOfPost } from '../posts/demo/demoPosts'

const seedlings = 'Tomato seedlings, free to a good balcony'

/** Ingrid has paid to boost her seedlings, which won't wait. */
export const demoFeed: Seed = {
  name: 'feed',
  after: [demoPosts, demoBoosts],
  plant(db) {
    // The post is looked up by its title, so the text above has to stay the same as the demo
    // post's.
    payDemoBoost(db, 'post', idOfPost(seedlings))

    placeAds(db, 'feed', 7, adverts.iceCream, adverts.cake, adverts.bikes)
    placeSuggestion(db, 'feed', 15, {
      story_suggestion_type: '2',
      title: 'New around here?',
      story_suggested_json: lines(
        ['Say hello in a community', 'For every street and hobby', 'Read'],
        ['See what is on this weekend', 'Events nearby', 'Read'],
      ),
      link: adviceOn('settlingIn'),
    })
  },
}
