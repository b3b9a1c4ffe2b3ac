import { advertPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { ad, lines, placeAds, placeSuggestion } from '../../marketplace/demoAds'

/** What stands between the deals. */
export const demoDealAds: Seed = {
  name: 'deal ads',
  plant(db) {
    placeAds(
      db,
      'deals',
      4,
      ad(advertPhotos['first-tulips'], 'The first tulips are in', 'Visit', 'valegarden'),
      ad(advertPhotos['ice-cream'], 'Six new flavours', 'Find us', 'corner-scoop'),
      ad(advertPhotos['guitar-lessons'], 'Your first chord in an hour', 'Book', 'sloan-street-music'),
    )
    placeSuggestion(db, 'deals', 9, {
      story_suggestion_type: '2',
      title: 'Good to know about vouchers',
      story_suggested_json: lines(['Give them back in the first days', 'Refund policy', 'Read']),
      link: 'https://vicinora.example/help',
    })
  },
}
