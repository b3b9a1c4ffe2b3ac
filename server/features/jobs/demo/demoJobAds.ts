import { advertPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { ad, demoAds, lines, place } from '../../marketplace/demoAds'

export const demoJobAds: Seed = {
  name: 'ads among the jobs',
  after: [demoAds],
  plant(db) {
    place(
      db,
      'jobs',
      'ads',
      [5],
      [
        ad(advertPhotos['guitar-lessons'], 'Your first chord in an hour', 'Book', 'sloan-street-music'),
        ad(advertPhotos['coffee-and-cake'], 'Cake o’clock, every day', 'Visit', 'baker-street-coffee'),
      ],
    )
    place(db, 'jobs', 'suggestion', [12], {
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
