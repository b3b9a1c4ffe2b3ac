import type { AdRecord, SuggestionRecord } from '@/toolkit/rules/mixRows'
import { sharePath } from '../../http/shareLink'
import { advertPhotos, shopPhotos } from '../../photos'
import type { Database } from '../../storage/database'
import type { Seed } from '../../storage/seed'
import { people, type Neighbour } from '../accounts/demoPeople'

/** The page of somebody's shop. */
export const pageOf = (owner: Neighbour) => sharePath('profile', people[owner].user_id)

/** The posts in which neighbours pass on what they know, by their ids. */
export const advice = { buying: '30911', working: '30912', vouchers: '30913', settlingIn: '30914' }

export const adviceOn = (topic: keyof typeof advice) => sharePath('post', advice[topic])

/** A picture with a button that leads to the shop's page. */
const ad = (image: string, title: string, buttonText: string, owner: Neighbour): AdRecord => ({
  image,
  title,
  isButton: '1',
  buttonText,
  buttonLink: pageOf(owner),
})

/** What the neighbourhood's shops advertise, in whichever list. */
export const adverts = {
  bread: ad(advertPhotos['warm-bread'], 'Warm bread from seven', 'Order', 'lucia'),
  bikes: ad(advertPhotos['bike-check'], 'Spring check for every bike', 'Book', 'oliver'),
  tulips: ad(advertPhotos['first-tulips'], 'The first tulips are in', 'Visit', 'ingrid'),
  cake: ad(advertPhotos['coffee-and-cake'], 'Cake o’clock, every day', 'Visit', 'grace'),
  guitar: ad(advertPhotos['guitar-lessons'], 'Your first chord in an hour', 'Book', 'samuel'),
  iceCream: ad(advertPhotos['ice-cream'], 'Six new flavours', 'Find us', 'rosa'),
}

/** The lines of a suggestion. */
export const lines = (...rows: [text: string, tag: string, button_text: string][]) =>
  JSON.stringify(
    rows.map(([text, tag, button_text], index) => ({ text, tag, button_text, position: String(index + 1) })),
  )

const suggestions: SuggestionRecord[] = [
  {
    story_suggestion_type: '1',
    promoted: '1',
    image: shopPhotos.pottery,
    title: 'Open studio on Saturday',
    story_suggested_json: lines(['Throw your first bowl', 'From 10 AM, clay included', 'Book']),
    note: 'Lindqvist Stoneware, Oak Road',
    button_text: 'Visit',
    link: pageOf('theo'),
  },
  {
    story_suggestion_type: '2',
    title: 'Good to know when you buy nearby',
    story_suggested_json: lines(
      ['Your money is safe until you have it', 'Purchase protection', 'Read'],
      ['Pick it up around the corner', 'Drop-off points', 'Read'],
    ),
    link: adviceOn('buying'),
  },
]

const place = (db: Database, list: string, kind: 'ads' | 'suggestion', position: number, content: unknown) =>
  db.insert('placement', {
    placement_id: db.newId(),
    list,
    kind,
    positions: JSON.stringify([position]),
    content: JSON.stringify(content),
  })

/** Puts a strip of ads at this position of a list. Strips at the same one take turns from page to page. */
export const placeAds = (db: Database, list: string, position: number, ...strip: AdRecord[]) =>
  place(db, list, 'ads', position, strip)

/** The same for a suggestion. */
export const placeSuggestion = (db: Database, list: string, position: number, suggestion: SuggestionRecord) =>
  place(db, list, 'suggestion', position, suggestion)

export const demoAds: Seed = {
  name: 'marketplace ads with titles',
  plant(db) {
    // An earlier seed has planted the same ads without the titles that screen readers tell.
    db.run(`DELETE FROM placement WHERE list = 'marketplace'`)
    placeAds(db, 'marketplace', 4, adverts.bread, adverts.bikes, adverts.tulips)
    placeAds(db, 'marketplace', 4, adverts.cake, adverts.guitar, adverts.iceCream)
    for (const suggestion of suggestions) placeSuggestion(db, 'marketplace', 24, suggestion)
  },
}
