/*
 * Defines a fixed cast of demo neighbours and plants them in the `user` table. The keys of
 * `people` are the handles from which `emailOf` builds each address. `everybody` joins person and
 * address, and both exports after it draw on that list: `demoLogins` picks those with a password,
 * `demoPeople` writes them all. A login offered by the one therefore matches a row planted by the
 * other.
 */
import { portraits } from '../../photos'
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { hashPasswordNow } from './passwords'

/**
 * What is written down for a person, not yet a row: `plant` turns the days, the picture number and
 * the flags into columns. Fields left out become an empty string or '0' there, or no password.
 */
interface Person {
  /**
   * Goes into the table as it stands, so each person needs a different one.
   */
  user_id: string
  /** Number of their picture. */
  portrait: number
  first_name: string
  /**
   * Stored without a lookup, so it has to be a zip code that `findZip` knows if the record is to
   * show a place.
   */
  zipcode: string
  /** Days since they joined. */
  joined: number
  /**
   * Without a store, this and `about_store` are planted as empty strings.
   */
  store?: string
  about_store?: string
  premium?: boolean
  verified?: boolean
  /** Those with a password can be tried out. */
  password?: string
}

/** The neighbours, in and around Maplewood. */
export const people = {
  theo: {
    user_id: '101',
    portrait: 20,
    first_name: 'Theo Lindqvist',
    zipcode: '07040',
    joined: 640,
    store: 'Lindqvist Stoneware',
    about_store:
      'Stoneware for the kitchen table, thrown and glazed in my garage on Oak Road. Every piece is safe for oven and dishwasher. Pick-up on Saturdays.',
    premium: true,
    verified: true,
    password: 'stoneware',
  },
  amara: {
    user_id: '102',
    portrait: 1,
    first_name: 'Amara Reyes',
    zipcode: '07040',
    joined: 410,
    verified: true,
    password: 'sunflower',
  },
  ben: { user_id: '103', portrait: 18, first_name: 'Ben Okafor', zipcode: '07079', joined: 2, password: 'newcomer' },
  ingrid: {
    user_id: '104',
    portrait: 3,
    first_name: 'Ingrid Vale',
    zipcode: '07040',
    joined: 520,
    store: 'Vale Garden',
    about_store: 'Seedlings, bulbs and whatever the beds give too much of.',
    verified: true,
  },
  marta: {
    user_id: '105',
    portrait: 11,
    first_name: 'Marta Kowalski',
    zipcode: '07041',
    joined: 300,
    store: 'Second Home',
    about_store: 'Furniture with a past, cleaned and repaired before it leaves.',
  },
  oliver: {
    user_id: '106',
    portrait: 14,
    first_name: 'Oliver Grant',
    zipcode: '07052',
    joined: 365,
    store: 'Grant Cycles',
    about_store: 'Used bikes, trued, greased and ridden round the reservoir before they are sold.',
    premium: true,
    verified: true,
  },
  priya: {
    user_id: '107',
    portrait: 23,
    first_name: 'Priya Nair',
    zipcode: '07042',
    joined: 250,
    store: 'Nair Wardrobe',
    about_store: 'Good cloth, worn little. Ask me about sizes.',
  },
  henry: { user_id: '108', portrait: 10, first_name: 'Henry Doyle', zipcode: '07083', joined: 800 },
  lucia: {
    user_id: '109',
    portrait: 7,
    first_name: 'Lucia Ferraro',
    zipcode: '07079',
    joined: 430,
    store: 'Ferraro Bakes',
    about_store: 'Bread from seven, cakes to order, out of a certified home kitchen.',
    verified: true,
  },
  jonas: {
    user_id: '110',
    portrait: 2,
    first_name: 'Jonas Weber',
    zipcode: '07050',
    joined: 150,
    store: 'Weber Sound and Screen',
    about_store: 'Cameras, computers and radios, tested on my bench.',
  },
  grace: { user_id: '111', portrait: 17, first_name: 'Grace Kim', zipcode: '07078', joined: 120 },
  walter: { user_id: '112', portrait: 16, first_name: 'Walter Briggs', zipcode: '07081', joined: 700 },
  nadia: {
    user_id: '113',
    portrait: 5,
    first_name: 'Nadia Haddad',
    zipcode: '07042',
    joined: 275,
    store: 'Studio Haddad',
    about_store: 'Painting, glass and paper, made in a bright room above the bakery.',
    premium: true,
  },
  eli: { user_id: '114', portrait: 24, first_name: 'Eli Sommers', zipcode: '07111', joined: 95 },
  hannah: { user_id: '115', portrait: 9, first_name: 'Hannah Price', zipcode: '07901', joined: 200 },
  samuel: { user_id: '116', portrait: 8, first_name: 'Samuel Ortiz', zipcode: '07090', joined: 330 },
  fiona: { user_id: '117', portrait: 13, first_name: 'Fiona Walsh', zipcode: '07016', joined: 60 },
  devon: { user_id: '118', portrait: 4, first_name: 'Devon Clarke', zipcode: '07028', joined: 45 },
  rosa: {
    user_id: '119',
    portrait: 15,
    first_name: 'Rosa Delgado',
    zipcode: '07039',
    joined: 500,
    store: 'Delgado Farm Stand',
    about_store: 'Fruit, vegetables and eggs, picked and gathered the same morning.',
  },
  /** Moved away, and still sends what he sells. */
  marcus: { user_id: '120', portrait: 6, first_name: 'Marcus Bell', zipcode: '02139', joined: 610 },
} satisfies Record<string, Person>

/**
 * `satisfies` checks the entries against `Person` but keeps their keys, so this is the union of
 * the handles and a misspelt one fails to compile.
 */
export type Neighbour = keyof typeof people

/**
 * Built from the key, not from `first_name`: Theo Lindqvist signs in as `theo`. Renaming a key
 * changes the login.
 */
export const emailOf = (name: Neighbour) => `${name}@vicinora.example`

/**
 * Typing the entries as `Person` makes the optional fields readable on all of them.
 * `Object.entries` gives the keys as plain strings, hence the cast.
 */
const everybody = Object.entries<Person>(people).map(([name, person]) => ({
  ...person,
  email: emailOf(name as Neighbour),
}))

/** Those who can sign in, with their passwords. */
export const demoLogins = everybody.flatMap(({ first_name, email, password }) =>
  password ? [{ name: first_name, identity: email, password }] : [],
)

export const demoPeople: Seed = {
  name: 'people',
  // Inserts directly, without the checks of a sign-up, so the entries above must already be valid.
  plant(db, { cheapPasswords }) {
    for (const details of everybody) {
      // Takes out what isn't a column or needs converting. The rest, `user_id`, `first_name`,
      // `zipcode` and `email`, is spread into the row as it is, so a field added to `Person` ends
      // up as a column unless it is named here.
      const { joined, password, portrait, premium, verified, store = '', about_store = '', ...person } = details
      // With the present cast this holds for Ben alone, who joined 2 days ago. He gets no picture,
      // like somebody who has just signed up.
      const isNew = joined < 7
      // Pictures are numbered from 1 and the array from 0. Theo, with portrait 20, gets
      // `portraits[19]`, '1' for both flags and a `created_at` 640 days back. Amara has no
      // `premium`, so her `is_subscription` is '0'.
      db.insert('user', {
        ...person,
        store,
        about_store,
        password_hash: password && hashPasswordNow(password, cheapPasswords),
        is_subscription: premium ? '1' : '0',
        verified: verified ? '1' : '0',
        profile: isNew ? '' : portraits[portrait - 1],
        seller_status: '1',
        created_at: ago(joined * day),
      })
    }
  },
}
