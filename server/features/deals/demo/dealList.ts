/*
 * Holds the sample deals as plain data and works out a deal's id from its key. The seed in
 * demoDeals goes through the list in order, derives the remaining columns from each entry and
 * stores it. Ids come from an entry's position, so a new deal belongs at the end: one put in the
 * middle moves the ids of all that follow it. Other demo code names a deal by its key and gets the
 * id through idOfDeal, so it keeps pointing at the right deal even then.
 */
import type { Neighbour } from '../../accounts/demoPeople'
import { dealPhotos, scenePhotos, shopPhotos } from '../../../photos'
import { demoVideo } from '../../../photos/demoVideo'
import type { OptionChoice } from '../deals'

/**
 * Says only what differs from deal to deal. The seed fills in the rest: the address and the
 * business from the owner, the kind of service from whether there are options or a coupon, and the
 * dates from numbers of days, so that the demo stays current whenever it is planted.
 */
export interface DemoDeal {
  /**
   * Key into people. The person found there gives the account, the store's name and the zip code
   * whose clocks decide on which date the deal begins and ends.
   */
  owner: Neighbour
  /**
   * Besides being the title, it is searchable: insertDeal puts it into the search text together
   * with the business name and the tags.
   */
  name: string
  /**
   * Must be the exact name of a category, since the seed looks its id up with categoryNamed and
   * takes for granted that there is one. The type is a plain string, so the compiler doesn't
   * notice a misspelt name.
   */
  category: string
  /**
   * Pictures and videos share this one list, in the order in which they are stored as JSON in the
   * media column. The first bowl, for example, begins with a video and goes on with two pictures.
   */
  photos: string[]
  /**
   * Pictures that stand for the videos among the photos. They are kept in a column of their own,
   * which holds an empty JSON list when this is left out.
   */
  stills?: string[]
  /** Where it is taken. Left out, at the business. An online deal names its website. */
  place?: 'online' | 'both'
  /**
   * Read only when the place is 'online', where it takes the column that otherwise holds the
   * street. A deal with 'both' stores the street, so a website given there would go unused.
   */
  website?: string
  /**
   * Either plain text or HTML, as both pass through processHtml before they are stored.
   */
  description: string
  /**
   * Stored as an empty text when left out.
   */
  highlights?: string
  /**
   * Each word is wrapped as an object with a tag key, the form that forLists in deals.ts reads
   * when it gathers the search words. Without any, the column gets an empty text and not an empty
   * list.
   */
  tags?: string[]
  /** Its first and last day, counted from today. */
  days?: [first: number, last: number]
  /** Days since it was posted. */
  posted: number
  /**
   * Their order counts. It becomes the place of each option, from 0 up, and the demo purchases
   * give their quantities by the same order: [3, 1] for the bread means three of 'One loaf' and
   * one of 'Loaf and six rolls'. Swapping two options here changes what has been bought there.
   */
  options?: OptionChoice[]
  /** Only one option can be bought. */
  isSingleChoice?: boolean
  /**
   * How many one person may buy. The seed stores 5 when it is left out, also for deals that have
   * no options.
   */
  limit?: number
  /**
   * The value is a number as text, without a sign, and the unit says how to read it. A code that
   * begins with 'VD-' is stored as a generated one, any other as typed by the business.
   */
  coupon?: { code: string; value: string; unit: 'percent' | 'dollars' }
  /**
   * Left out, the deal counts as approved. The seed also gives no views to a deal that has this
   * key, and it looks for the key itself, not for its value.
   */
  review?: 'pending' | 'rejected'
}

/**
 * Sets no id, so setOptions finds nothing to update on a new deal and inserts the option under an
 * id from the server. What buyer and seller get isn't stated either, because setOptions works it
 * out from the price and the discount. For example, option('One loaf', 8, 10, 200) is a price of 8
 * with 10 percent off and at most 200 to sell, and without the last number the maximum is 50.
 */
const option = (
  option_title: string,
  regular_price: number,
  discount_percentage: number,
  maximum_sell = 50,
): OptionChoice => ({ option_title, regular_price, discount_percentage, maximum_sell })

/**
 * The value comes first and the code second. Both are strings, so the compiler doesn't notice when
 * they are swapped. The const assertion keeps the unit as the literal 'percent'; as a mere string
 * it wouldn't fit the type of a coupon.
 */
const percent = (value: string, code: string) => ({ code, value, unit: 'percent' }) as const
/**
 * Takes the same order as percent, but the value is an amount of money: dollars('15', 'FRESHCUT')
 * is 15 dollars off with that code.
 */
const dollars = (value: string, code: string) => ({ code, value, unit: 'dollars' }) as const

/** In the order of their ids, which begin at 50001. */
export const dealList = {
  firstBowl: {
    owner: 'theo',
    name: 'Throw your first bowl',
    category: 'Classes & Lessons',
    photos: [demoVideo.file, shopPhotos.pottery, 'products/mixing-bowl.webp'],
    stills: [demoVideo.still],
    description:
      '<div>An evening at the wheel in my studio on Oak Road. You centre, you wobble, you laugh, and you go home with the date on which your bowl leaves the kiln.</div><div>Clay, glaze and two firings are included.</div>',
    highlights: 'Four people at most. No experience needed.',
    tags: ['pottery', 'workshop', 'evening'],
    posted: 2,
    options: [
      option('One evening for one', 60, 25),
      option('One evening for two', 110, 30),
      option('Four evenings', 200, 20, 12),
    ],
    limit: 4,
  },
  breadForAMonth: {
    owner: 'lucia',
    name: 'Warm bread for a month',
    category: 'Food & Drink',
    photos: [dealPhotos['warm-bread'], shopPhotos.bakery],
    description:
      '<div>Sourdough, rye or walnut: come by from seven, show your voucher and take the loaf that smells best.</div><div>One voucher is one loaf.</div>',
    highlights: 'Baked the same morning. Keeps for four days, if you let it.',
    tags: ['bread', 'sourdough', 'breakfast'],
    posted: 1,
    options: [option('One loaf', 8, 10, 200), option('Loaf and six rolls', 14, 20, 100)],
    limit: 8,
  },
  coffeeAndCake: {
    owner: 'lucia',
    name: 'Coffee and cake for two',
    category: 'Food & Drink',
    photos: [dealPhotos['coffee-and-cake'], shopPhotos['coffee-bar']],
    description: 'Two cups, two slices and the table by the window. Choose the cake when you are here.',
    tags: ['coffee', 'cake'],
    posted: 3,
    options: [option('On a weekday', 22, 25), option('At the weekend', 22, 10)],
    isSingleChoice: true,
    limit: 3,
  },
  bikeCheck: {
    owner: 'oliver',
    name: 'Spring check for every bike',
    category: 'Services',
    photos: [dealPhotos['bike-check'], shopPhotos['bike-shop']],
    description:
      '<div>Brakes, gears, chain and tires, and a ride round the reservoir to be sure.</div><ul><li>Ready the next day</li><li>Parts are extra, and I call before I fit any</li></ul>',
    highlights: 'Also for cargo bikes.',
    tags: ['bike', 'repair'],
    posted: 4,
    options: [option('Check and adjust', 45, 20), option('Check, clean and new cables', 90, 30, 20)],
    limit: 5,
  },
  tulipsOnFriday: {
    owner: 'ingrid',
    name: 'A bunch of tulips every Friday',
    category: 'Home & Garden',
    photos: [dealPhotos['spring-flowers'], shopPhotos.florist],
    description: 'Cut at six in the morning and tied by eight. The colours are those of the week.',
    tags: ['flowers', 'tulips'],
    posted: 5,
    options: [option('One bunch', 12, 0), option('Four Fridays', 44, 0)],
    limit: 4,
  },
  pizzaForTwo: {
    owner: 'lucia',
    name: 'Pizza for two from the stone oven',
    category: 'Food & Drink',
    photos: [dealPhotos['pizza-for-two'], scenePhotos['pizza-evening']],
    description: 'Three seatings in the courtyard, each with one table for two. Bring a jacket.',
    tags: ['pizza', 'dinner'],
    posted: 12,
    // Two are taken.
    options: [option('Two pizzas and a salad', 48, 35, 3)],
    limit: 1,
  },
  guitarLessons: {
    owner: 'jonas',
    name: 'Your first chord in an hour',
    category: 'Classes & Lessons',
    photos: [dealPhotos['guitar-lessons'], shopPhotos['music-shop']],
    place: 'both',
    description: 'A lesson in my shop or over video, as you like. I lend you a guitar for the first month.',
    tags: ['guitar', 'music', 'lesson'],
    posted: 14,
    options: [option('One lesson', 40, 50), option('Five lessons', 180, 40, 15)],
    limit: 5,
  },
  newHaircut: {
    owner: 'priya',
    name: 'Haircut and an hour of styling',
    category: 'Health & Beauty',
    photos: [dealPhotos['new-haircut'], shopPhotos.barber],
    description: 'My sister cuts, I go through your wardrobe. You leave with both in better shape.',
    tags: ['haircut', 'style'],
    posted: 6,
    coupon: dollars('15', 'FRESHCUT'),
  },
  iceCream: {
    owner: 'rosa',
    name: 'Two scoops for the price of one',
    category: 'Food & Drink',
    photos: [dealPhotos['ice-cream']],
    description: 'Strawberry from our own field, and five other flavours. Say that you come from Vicinora.',
    tags: ['ice cream', 'family'],
    posted: 1.5,
  },
  paintingOnline: {
    owner: 'nadia',
    name: 'Paint along from your kitchen table',
    category: 'Classes & Lessons',
    photos: ['products/paint-set.webp'],
    place: 'online',
    website: 'https://studiohaddad.example/live',
    description: 'Thursdays at seven, with a list of what you need. Most of it is in your kitchen.',
    tags: ['painting', 'online'],
    posted: 7,
    coupon: percent('20', 'PAINT20'),
  },
  gardenVisit: {
    owner: 'ingrid',
    name: 'A plan for your garden',
    category: 'Home & Garden',
    photos: [shopPhotos['garden-centre'], scenePhotos['plant-swap']],
    description: 'I come by, we walk through your garden, and two days later you have a drawing and a list of plants.',
    highlights: 'Within ten miles of Maplewood.',
    tags: ['garden', 'plants'],
    posted: 8,
    options: [option('Front yard', 80, 15, 10), option('Front and back yard', 140, 20, 10)],
    limit: 2,
  },
  yogaMorning: {
    owner: 'nadia',
    name: 'Yoga in the park, then tea',
    category: 'Things to Do',
    photos: [scenePhotos['park-yoga']],
    description: 'An hour under the old oak. Mats are there.',
    tags: ['yoga', 'park'],
    posted: 9,
    options: [option('One morning', 15, 20), option('Ten mornings', 150, 40, 20)],
    limit: 10,
  },
  stargazing: {
    owner: 'jonas',
    name: 'Saturn’s rings for the whole family',
    category: 'Things to Do',
    photos: [scenePhotos['star-watching'], 'products/telescope.webp'],
    description: 'Two hours at my telescope on the hill, with hot chocolate. If clouds come we choose another night.',
    tags: ['stars', 'family'],
    // Ends tonight.
    days: [-20, 0],
    posted: 20,
    coupon: percent('25', 'SATURN'),
  },
  vegetableBox: {
    owner: 'rosa',
    name: '$5 off your first vegetable box',
    category: 'Food & Drink',
    photos: ['products/garden-vegetables.webp', scenePhotos['farmers-market']],
    place: 'both',
    description: 'Whatever the field gives this week, for two or for four. Order online or at the stand.',
    tags: ['vegetables', 'farm'],
    posted: 10,
    coupon: dollars('5', 'FIELD5'),
  },
  sofaCleaning: {
    owner: 'marta',
    name: 'Your sofa, as on its first day',
    category: 'Services',
    photos: ['products/green-sofa.webp'],
    description: 'Steam, soap and patience. It is dry the same evening.',
    tags: ['sofa', 'cleaning'],
    posted: 11,
    options: [option('Two seats', 90, 30, 25), option('Three seats', 120, 30, 25)],
    limit: 2,
  },
  winterFair: {
    owner: 'nadia',
    name: 'Glass beads from the lamp',
    category: 'Things to Do',
    photos: ['products/wind-chime.webp', scenePhotos['winter-market']],
    description: 'An afternoon of melting and turning. You wear home what you made.',
    // Doesn't begin before next week.
    days: [7, 45],
    posted: 0.5,
    options: [option('One afternoon', 55, 20, 16)],
    limit: 2,
  },
  openingWeek: {
    owner: 'oliver',
    name: 'Free bell with every bike',
    category: 'Services',
    photos: [shopPhotos['bike-shop']],
    description: 'For our birthday week. Thank you for ringing with us.',
    days: [-40, -9],
    posted: 40,
  },
  shelfCoupon: {
    owner: 'theo',
    name: '10% off everything on the shelf',
    category: 'Home & Garden',
    photos: ['products/stoneware-teapot.webp', 'products/noodle-bowls.webp'],
    description: 'Teapots, bowls and jars, straight from the studio. Tell me the code when you pay.',
    tags: ['pottery', 'stoneware'],
    posted: 15,
    coupon: percent('10', 'VD-482913'),
  },
  teaInTheStudio: {
    owner: 'theo',
    name: 'Tea in the studio on Saturdays',
    category: 'Things to Do',
    photos: [shopPhotos.pottery],
    description: 'Come in, sit down and drink from the cups before you buy any.',
    posted: 16,
  },
  glazeWorkshop: {
    owner: 'theo',
    name: 'Mix your own glaze',
    category: 'Classes & Lessons',
    photos: ['products/honey-jar.webp'],
    description: 'A morning with ash, iron and copper.',
    posted: 0.2,
    review: 'pending',
    coupon: dollars('12', 'GLAZE12'),
  },
  seconds: {
    owner: 'theo',
    name: 'Everything must go!!!',
    category: 'Home & Garden',
    photos: ['products/amphora.webp'],
    description: 'Seconds with small faults.',
    posted: 18,
    review: 'rejected',
  },
} satisfies Record<string, DemoDeal>

/** They are named by their key in code, and by these ids in addresses. */
const firstId = 50_001

/**
 * A union of the keys above. It works because the list is checked with satisfies: declared as a
 * Record<string, DemoDeal>, its keys would widen to string, and a misspelt name in other demo code
 * would compile.
 */
export type DemoDealName = keyof typeof dealList

/**
 * Adds the key's position to the first id: firstBowl, at 0, is '50001' and gardenVisit, at 10, is
 * '50011'. This relies on keys keeping the order in which they are written, which JavaScript
 * grants to names but not to keys that look like whole numbers; those would move to the front.
 */
export const idOfDeal = (name: DemoDealName) => String(firstId + Object.keys(dealList).indexOf(name))
