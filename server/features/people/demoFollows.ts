/*
 * Plants who follows whom among the demo neighbours, from a table of names that is turned into
 * rows of user ids. The order within each list matters, since the position sets the date.
 */
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { demoPeople, people, type Neighbour } from '../accounts/demoPeople'

/** Whom each neighbour follows, the latest first. Ben is new, and follows nobody yet. */
const follows: Partial<Record<Neighbour, Neighbour[]>> = {
  theo: ['lucia', 'nadia', 'ingrid', 'amara', 'rosa'],
  amara: ['ben', 'oliver', 'theo', 'lucia', 'ingrid', 'priya'],
  ingrid: ['rosa', 'theo', 'amara', 'walter'],
  marta: ['nadia', 'theo', 'henry'],
  oliver: ['jonas', 'lucia', 'samuel'],
  priya: ['nadia', 'amara', 'marta', 'theo'],
  henry: ['oliver', 'jonas', 'walter', 'marta'],
  lucia: ['rosa', 'theo', 'ingrid', 'amara'],
  jonas: ['oliver', 'marcus', 'eli'],
  grace: ['priya', 'lucia', 'theo', 'hannah'],
  walter: ['ingrid', 'henry', 'rosa'],
  nadia: ['theo', 'marta', 'priya', 'fiona'],
  eli: ['jonas', 'oliver', 'devon'],
  hannah: ['lucia', 'grace', 'theo', 'nadia'],
  samuel: ['oliver', 'rosa', 'lucia'],
  fiona: ['nadia', 'ingrid', 'amara'],
  devon: ['jonas', 'oliver', 'eli'],
  rosa: ['lucia', 'ingrid', 'theo'],
  marcus: ['theo', 'jonas', 'henry'],
}

/**
 * Runs after the people are planted, whose ids the rows name.
 */
export const demoFollows: Seed = {
  name: 'follows',
  after: [demoPeople],
  plant(db) {
    for (const [name, followed] of Object.entries(follows)) {
      // The first is followed a day ago and each next one nine days earlier: for Amara, Ben gets 1
      // day, Oliver 10, Theo 19 and Priya, the sixth, 46.
      followed.forEach((other, index) =>
        db.insert('follow', {
          follower_id: people[name as Neighbour].user_id,
          followed_id: people[other].user_id,
          created_at: ago((1 + index * 9) * day),
        }),
      )
    }
  },
}
