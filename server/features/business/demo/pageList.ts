/*
 * Holds the sample categories and business pages as plain data, which demoPages turns into rows.
 * Keys do double duty: a page is filed under its owner and names its categories by key, so a
 * misspelt one fails to compile. The order of both lists is part of the data, because ids are
 * counted from it, and new entries belong at the end. What an entry leaves out is filled in during
 * planting, from the owner's account or with a default.
 */
import { businessKind, businessStatus, profileType } from '@/features/business/rules/codes'
import type { BusinessPageRecord } from '@/features/people/types'
import { shopPhotos } from '../../../photos'
import type { Neighbour } from '../../accounts/demoPeople'

/** In the order of their ids, which begin at 70001. */
export const categoryList = {
  food: ['Food & Drink', 'restaurants'],
  bakery: ['Coffee & Bakery', 'coffee'],
  garden: ['Home & Garden', 'garden'],
  crafts: ['Arts & Crafts', 'art'],
  clothing: ['Clothing', 'clothing'],
  kids: ['Kids & Toys', 'toys'],
  bikes: ['Bikes & Sports', 'bikes'],
  music: ['Music', 'music'],
  electronics: ['Electronics & Repair', 'electronics'],
  books: ['Books & Lessons', 'books'],
  beauty: ['Health & Beauty', 'beauty'],
  services: ['Home Services', 'services'],
} as const

/** Its periods, as "09:00 AM-05:00 PM". */
type DemoDay = 'closed' | 'always' | string[]

/**
 * The optional fields taken from BusinessPageRecord go into the row under the same names. Left
 * out, they are stored as empty strings, except contact_type, which becomes '0'.
 */
export interface DemoPage extends Partial<
  Pick<BusinessPageRecord, 'contact_email' | 'whatsapp_number' | 'fb_messanger' | 'contact_type' | 'contact_phone'>
> {
  /** For those whose account has no store name yet. */
  name?: string
  /**
   * Used only when the owner's account has no about_store, and then written to the account, not to
   * the page. Henry, Walter, Hannah and Devon bring theirs along.
   */
  about?: string
  /**
   * Stored in the row just as it stands here, so it has to be a name that uploads are served by:
   * one from shopPhotos, or a path such as 'posts/tower-owl.webp'.
   */
  picture: string
  /**
   * Decides whether the page has an address at all. Where hasPlace says no, street and zip code
   * are stored empty.
   */
  kind: keyof typeof businessKind
  /** Where it isn't the owner's home. */
  street?: string
  /**
   * Left out it counts as 'business'. Priya, Walter, Nadia and Hannah are creators.
   */
  type?: keyof typeof profileType
  /**
   * Stored as ids in this order, joined by commas: Theo's crafts and garden become '70004,70003'.
   */
  categories: (keyof typeof categoryList)[]
  /**
   * The number of the page, stored apart from contact_phone. Theo has both, and they differ.
   */
  phone?: string
  /** Its web site is at this name, and so are its pages on other networks. */
  site?: string
  /**
   * Gives the page a link on every network, each ending in the name from site, so it needs a site
   * beside it. Otherwise all the links are stored empty.
   */
  isOnAllNetworks?: boolean
  /** Sunday first. */
  week?: DemoDay[]
  /**
   * Left out it counts as 'approved'. Eli's page is rejected and Devon's under review, so the list
   * has a page in each of these states too.
   */
  status?: keyof typeof businessStatus
  /** Days since it was made. */
  made: number
}

/**
 * These days are shared between pages and weeks as the same arrays. Planting only reads them, and
 * a change made in place would show on every page that uses the day.
 */
const office: DemoDay = ['09:00 AM-05:00 PM']
/**
 * Two periods make two entries in the day's time list, with the shop shut from 12:30 PM to 02:00
 * PM.
 */
const withBreak: DemoDay = ['09:30 AM-12:30 PM', '02:00 PM-06:00 PM']
/**
 * Hours keep their leading zero, as in '07:00 AM', because the form of a page accepts no other
 * writing. Planting doesn't check this.
 */
const morning: DemoDay = ['07:00 AM-02:00 PM']
/**
 * Jonas has it from Monday to Friday and office hours on Saturday, so one week can mix several
 * kinds of day.
 */
const evening: DemoDay = ['04:00 PM-08:30 PM']
/**
 * Ingrid is closed on no day but has shorter hours on Sunday, while Rosa keeps these hours on
 * Sunday and closes on Monday.
 */
const daylight: DemoDay = ['08:00 AM-06:00 PM']

/** The business pages of the neighbourhood, in the order of their ids. Amara and Ben have none. */
export const pageList: { [Owner in Neighbour]?: DemoPage } = {
  theo: {
    picture: shopPhotos.pottery,
    kind: 'physical',
    categories: ['crafts', 'garden'],
    phone: '973-555-0127',
    site: 'lindqviststoneware',
    isOnAllNetworks: true,
    contact_email: 'studio@lindqviststoneware.example',
    whatsapp_number: '+1 973-555-0127',
    fb_messanger: 'https://messenger.example/lindqviststoneware',
    contact_type: '3',
    contact_phone: '973-555-0128',
    week: ['closed', 'closed', withBreak, withBreak, withBreak, withBreak, ['10:00 AM-04:00 PM']],
    made: 600,
  },
  ingrid: {
    picture: shopPhotos['garden-centre'],
    kind: 'physical',
    categories: ['garden'],
    phone: '973-555-0105',
    site: 'valegarden',
    week: [['10:00 AM-02:00 PM'], daylight, daylight, daylight, daylight, daylight, daylight],
    made: 480,
  },
  marta: {
    picture: 'products/green-sofa.webp',
    kind: 'physical',
    street: '52 Main St',
    categories: ['garden', 'services'],
    phone: '973-555-0140',
    site: 'secondhome',
    week: ['closed', 'closed', office, office, office, office, withBreak],
    made: 280,
  },
  oliver: {
    picture: shopPhotos['bike-shop'],
    kind: 'physical',
    categories: ['bikes'],
    phone: '973-555-0106',
    site: 'grantcycles',
    contact_email: 'workshop@grantcycles.example',
    week: ['closed', office, office, 'closed', office, office, ['08:00 AM-12:00 PM']],
    made: 350,
  },
  priya: {
    picture: shopPhotos['clothes-shop'],
    kind: 'online',
    type: 'creator',
    categories: ['clothing'],
    site: 'nairwardrobe',
    contact_email: 'hello@nairwardrobe.example',
    made: 240,
  },
  henry: {
    name: 'Doyle Locks & Doors',
    about: 'Locked out, or a door that sticks? I come at any hour, and I bring my own ladder.',
    picture: 'products/panelled-door.webp',
    kind: 'atCustomer',
    categories: ['services'],
    phone: '908-555-0109',
    week: ['always', 'always', 'always', 'always', 'always', 'always', 'always'],
    made: 700,
  },
  lucia: {
    picture: shopPhotos.bakery,
    kind: 'physical',
    categories: ['bakery', 'food'],
    phone: '973-555-0114',
    site: 'ferrarobakes',
    week: [morning, 'closed', morning, morning, morning, morning, morning],
    made: 400,
  },
  jonas: {
    picture: 'products/portable-radio.webp',
    kind: 'atCustomer',
    categories: ['electronics', 'music'],
    phone: '973-555-0133',
    site: 'webersound',
    week: ['closed', evening, evening, evening, evening, evening, office],
    made: 140,
  },
  grace: {
    name: 'Baker Street Coffee',
    picture: shopPhotos['coffee-bar'],
    kind: 'physical',
    categories: ['bakery'],
    phone: '973-555-0111',
    site: 'baker-street-coffee',
    week: [morning, morning, morning, morning, morning, morning, morning],
    made: 110,
  },
  walter: {
    name: 'Owls & Other Neighbors',
    about: 'I walk with small groups to the trees where the owls live, and show what my camera has caught.',
    picture: 'posts/tower-owl.webp',
    kind: 'online',
    type: 'creator',
    categories: ['books'],
    made: 60,
  },
  nadia: {
    picture: 'products/paint-set.webp',
    kind: 'physical',
    type: 'creator',
    categories: ['crafts', 'books'],
    phone: '973-555-0112',
    site: 'studiohaddad',
    week: ['closed', 'closed', evening, evening, evening, 'closed', office],
    made: 270,
  },
  eli: {
    name: 'Best Phones Cheap!!!',
    picture: 'products/smartphone.webp',
    kind: 'online',
    categories: ['electronics'],
    status: 'rejected',
    made: 20,
  },
  hannah: {
    name: 'Wooden Days',
    about: 'Toys that need no battery, sawn and painted at my kitchen table.',
    picture: shopPhotos['toy-shop'],
    kind: 'online',
    type: 'creator',
    categories: ['kids', 'crafts'],
    site: 'woodendays',
    made: 190,
  },
  samuel: {
    name: 'Sloan Street Music',
    picture: shopPhotos['music-shop'],
    kind: 'physical',
    categories: ['music'],
    phone: '908-555-0116',
    site: 'sloan-street-music',
    week: ['closed', withBreak, withBreak, withBreak, withBreak, withBreak, office],
    made: 320,
  },
  fiona: {
    name: 'Turn the Page',
    picture: shopPhotos.bookshop,
    kind: 'physical',
    categories: ['books', 'kids'],
    phone: '908-555-0117',
    site: 'turnthepage',
    week: [['12:00 PM-05:00 PM'], office, office, office, office, office, office],
    made: 55,
  },
  devon: {
    name: 'Clarke Cuts',
    about: 'Haircuts on your own porch. I sweep up afterwards.',
    picture: shopPhotos.barber,
    kind: 'atCustomer',
    categories: ['beauty'],
    phone: '973-555-0118',
    week: ['closed', 'closed', evening, evening, evening, evening, office],
    status: 'underReview',
    made: 1,
  },
  rosa: {
    picture: shopPhotos.grocer,
    kind: 'physical',
    categories: ['food', 'garden'],
    phone: '973-555-0119',
    site: 'delgadofarm',
    week: [daylight, 'closed', daylight, daylight, daylight, daylight, daylight],
    made: 450,
  },
  marcus: {
    name: 'Bell & Byte',
    picture: 'products/desktop-computer.webp',
    kind: 'online',
    categories: ['electronics', 'services'],
    phone: '617-555-0120',
    site: 'bellandbyte',
    made: 380,
  },
}
