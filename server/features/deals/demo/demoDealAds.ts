import { advertPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'

const ad = (image: string, title: string, buttonText: string, site: string) => ({
  image,
  title,
  isButton: '1',
  buttonText,
  buttonLink: `https://${site}.example`,
})

const strip = [
  ad(advertPhotos['first-tulips'], 'The first tulips are in', 'Visit', 'valegarden'),
  ad(advertPhotos['ice-cream'], 'Six new flavours', 'Find us', 'corner-scoop'),
  ad(advertPhotos['guitar-lessons'], 'Your first chord in an hour', 'Book', 'sloan-street-music'),
]

const suggestion = {
  story_suggestion_type: '2',
  title: 'Good to know about vouchers',
  story_suggested_json: JSON.stringify([
    { text: 'Give them back in the first days', tag: 'Refund policy', position: '1', button_text: 'Read' },
  ]),
  link: 'https://vicinora.example/help',
}

/** What stands between the deals. */
export const demoDealAds: Seed = {
  name: 'deal ads',
  plant(db) {
    for (const [kind, position, content] of [
      ['ads', 4, strip],
      ['suggestion', 9, suggestion],
    ] as const) {
      const positions = JSON.stringify([position])
      db.insert('placement', {
        placement_id: db.newId(),
        list: 'deals',
        kind,
        positions,
        content: JSON.stringify(content),
      })
    }
  },
}
