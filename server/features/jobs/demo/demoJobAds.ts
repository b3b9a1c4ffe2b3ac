import { advertPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { ad, demoAds, lines, placeAds, placeSuggestion } from '../../marketplace/demoAds'

export const demoJobAds: Seed = {
  name: 'ads among the jobs',
  after: [demoAds],
  plant(db) {
    placeAds(
      db,
      'jobs',
      5,
      ad(advertPhotos['guitar-lessons'], 'Your first chord in an hour', 'Book', 'sloan-street-music'),
      ad(advertPhotos['coffee-and-cake'], 'Cake o’clock, every day', 'Visit', 'baker-street-coffee'),
    )
    placeSuggestion(db, 'jobs', 12, {
      story_suggestion_type: '2',
      title: 'Before the first day',
      story_suggested_json: lines(
        ['Nobody pays to be hired', 'Keep your money', 'Read'],
        ['Ask for pay and hours in writing', 'Good to have', 'Read'],
      ),
      link: 'https://vicinora.example/help',
    })
  },
}
