/** Every field of every form is stored, is there again in the edit of what was saved, and stays as it is when that is saved. */
import { expect, test } from 'vitest'
import { people } from '../server/features/accounts/demoPeople'
import { idOfCategory } from '../server/features/business/demo/demoPages'
import { communityCategories } from '../server/features/communities/categories'
import { deliveryOptions } from '../server/features/delivery/catalogue'
import { eventCategories } from '../server/features/events/categories'
import { jobCategories } from '../server/features/jobs/categories'
import { postTypes } from '../server/features/posts/write/postTypes'
import { categories } from '../server/features/product/categoryTree'
import { fetchSettings } from './core/session/settingsSlice'
import { setUserCurrentLocation } from './core/session/userSlice'
import type { AppState } from './core/store/state'
import { changeBusiness } from './features/business/form/businessDraftSlice'
import { businessKind, profileType } from './features/business/rules/codes'
import { closedWeek } from './features/business/rules/week'
import { changeCommunity } from './features/communities/communityFormSlice'
import { changeDeal } from './features/deals/form/dealFormSlice'
import { codeType, dealPlace, discountType, serviceType } from './features/deals/rules/codes'
import { changeEvent } from './features/events/form/eventFormSlice'
import { changeJob } from './features/jobs/jobFormSlice'
import { changeDraft } from './features/listing/addProductSlice'
import { changePost } from './features/posts/write/postFormSlice'
import type { VendorRecord } from './features/product/types'
import { savedForms, type OpenForm } from './testing/savedForms'
import { startApp } from './testing/startApp'

/** All that is filled in. `Other` fields say what the edit began with, come with the rest, or hold pictures. */
type Filled<Slice extends keyof AppState, Other extends keyof AppState[Slice]> = Omit<AppState[Slice], Other>

const town = { zipcode: '07042', city: 'Montclair', state: 'NJ' }
const schedule = { date: '2099-05-01', time: '09:30', timeZone: 'America/Chicago' }
const questions = [
  { question: 'How sunny is it?', required: '1' },
  { question: 'Any pets?', required: '0' },
] as const

const { buttons, ...website } = postTypes.website
const post: Filled<'feedcategoryList', 'storyid' | 'uploadImage' | 'mediaBefore'> = {
  feedTitle: '<div>Hello</div>',
  feedCaption: '<div>From my porch.</div>',
  taggedItem: { kind: 'url' },
  addUrl: 'https://porch.example',
  selectCategory: { ...website, button: [...buttons] },
  button: buttons[1],
  FeedTags: ['porch', 'seed swap'],
  schedule,
  place: { zip: '07042', address: 'Montclair, NJ' },
}

const furniture = categories.find(({ record }) => record.name === 'Home & Furniture')!.record
const listing: Filled<
  'addProduct',
  'edit_product_data' | 'lastSent' | 'uploadImage' | 'mediaBefore' | 'productConditionName' | 'commission'
> = {
  category: { ...furniture, image: `/uploads/${furniture.image}` },
  subCategory: { id: '201', name: 'Furniture' },
  childCategory: { id: '20101', name: 'Sofas' },
  productTitle: 'Green sofa',
  productCondition: '3',
  productDescribe: 'Seats three.',
  product_tags: ['sofa', 'living room'],
  productAttributes: [
    { filter_id: 'material', value_id: 'material-4', value: 'Fabric' },
    { filter_id: 'colour', value_id: 'colour-5', value: 'Green' },
  ],
  productPrice: '60.00',
  productQuantity: '4',
  variants: [],
  productLocation: { zip: '07042', address: 'Montclair, NJ', lat: null, long: null },
  productShippingSwitch: true,
  shipping_free: false,
  productShippingDetails: { object_id: 'home-102' },
  shipping_weight: '3',
  shipping_weight_type: 'oz',
  name: 'Amara Reyes',
  addressLine1: '18 Baker St',
  addressLine2: '',
  city: 'Maplewood',
  state: 'NJ',
  zipcode: '07040',
  isZipcodeVerified: true,
  isShippingAddressVerified: true,
  parcel_id: '2',
  productDropoffSwitch: true,
  selectedDropOffCustomData: [{ vendor_id: '201' } as VendorRecord],
  productVicinoraD2DSwitch: true,
  D2DAddress: '16 Elm St, Montclair, NJ, USA',
  D2DAddressPlaceId: 'elm',
  D2DAppartment: '5b',
  D2DDescribe: 'Ring twice.',
  D2DPreferredTiming: '2',
  D2DSelectedOptions: [{ ...deliveryOptions[0]!, value: '3' }],
  productMinimumAmountOfferSwitch: true,
  productMinimumAmountOffer: '40.00',
  schedule,
}
const combinations = {
  variants: ['Moss', 'Fern'].map((value, index) => ({
    fields: [{ title: 'Green', value }],
    price: `6${index}.50`,
    quantity: `${index + 1}`,
  })),
  productPrice: '',
  productQuantity: '',
  /** In percent. */
  productMinimumAmountOffer: '40',
}

const event: Filled<
  'eventForm',
  'eventData' | 'categories' | 'images' | 'mediaBefore' | 'participantBefore' | 'means'
> = {
  name: 'Lantern walk',
  start_date: '2030-06-12 19:30:00',
  start_time: '2030-06-12 19:30:00',
  end_date: '2030-06-13 01:00:00',
  end_time: '2030-06-13 01:00:00',
  timezone: 'America/Chicago',
  category: eventCategories.business,
  description: '<div>Bring a light.</div>',
  type: '2',
  link: '',
  isUndecided: true,
  venue_name: 'The barn',
  address: '31 Baker Street',
  ...town,
  event_privacy: '2',
  tags: ['lantern', 'walk'],
  coHost: [{ id: people.ben.user_id, email: 'ben@vicinora.example' }],
  isClosed: true,
  approvesGuests: true,
  hasLimit: true,
  maximum_attendees: '37',
  hasWaitlist: true,
  showsGuests: false,
  showsGuestCount: false,
  hasQuestions: true,
  questions,
  hasCost: true,
  cost_per_person: '15',
  venmo_cost: 'amara-v',
  cash_app: 'amara-c',
  paypal: 'amara-p',
  hasTickets: true,
  ticket_link: 'https://tickets.example',
  participant: [{ name: 'Dee', email: 'dee@bands.example' }],
}
const noVenue = { isUndecided: false, venue_name: '', address: '', zipcode: '', city: '', state: '' }
const otherSettings = { hasLimit: false, maximum_attendees: '100', showsGuests: true, showsGuestCount: true }

const coupon = {
  service_type: serviceType.coupon,
  code_type: codeType.generated,
  discount_code: 'BRUNCH',
  discount_type: discountType.dollars,
  discount_value: '12.5',
}
const vouchers = {
  service_type: serviceType.voucher,
  option_array: [
    { id: 'one', option_title: 'For one', regular_price: '20.50', maximum_sell: '9', discount_percentage: '50' },
    { id: 'two', option_title: 'For two', regular_price: '40.00', maximum_sell: '4', discount_percentage: '10' },
  ],
  highlight_text: 'Fresh.',
  instructions: 'Ring twice.',
  type_of_business: 'Café',
}
const deal: Filled<
  'dealForm',
  'deals_id' | 'timezone' | 'images' | 'mediaBefore' | keyof typeof coupon | keyof typeof vouchers
> = {
  name: 'Brunch for two',
  category: { category_id: '1', category_name: 'Food & Drink' },
  start_date: '2030-03-01 00:00:00',
  end_date: '2030-03-31 23:59:59',
  type: dealPlace.both,
  venue_location: '12 Main St',
  ...town,
  description: '<div>Eggs.</div>',
  tags: ['eggs', 'coffee'],
  business_name: 'Brunch & Co',
  business_website: `https://brunch.example/?table=${'2'.repeat(500)}`,
  about_business: 'Since 1990.',
  limit_pur_per_person: '3',
}

const job: Filled<'jobForm', 'otherJobDetail' | 'cityId' | 'stateId' | 'companyLogo'> = {
  jobTitle: 'Baker',
  jobCategory: jobCategories.food.category_id,
  jobCategoryName: jobCategories.food.category_name,
  shiftType: '1',
  workType: '2',
  employmentType: '1',
  jobZipCode: '07042',
  city: 'Montclair',
  state: 'NJ',
  jobDescription: '<div>Early hours.</div>',
  tagArray: ['Bread', 'Early'],
  website: 'https://www.bakes.example',
  phoneNumber: '9735550100',
  email: 'bakes@example.com',
  hasCompany: true,
  companyName: 'Bakes & Co',
  companyWebsite: 'https://www.bakes.example/about',
  companyAbout: 'Bread since 1990.',
  isDisplayPublicProfile: true,
  pay: 'Pay Range',
  fixAmount: '',
  minRange: '18',
  maxRange: '22.50',
  rateType: '2',
  schedule,
}

const community: Filled<'communityForm', 'otherCommunityDetail' | 'image'> = {
  category: communityCategories.garden.category_id,
  groupName: 'Balcony Tomatoes',
  group: '0',
  description: '<div>In pots.</div>',
  tagArray: ['tomatoes', 'pots'],
  auto_approve: true,
  zipCode: [{ country_id: 'US', country_name: 'United States', states: [], cities: [], selectedOption: 'all' }],
  questionnaire: questions,
  questionnaire_enable: true,
}

const page: Filled<'ListBussiness', 'storeid' | 'businessStatus' | 'cityid' | 'stateid' | 'profile'> = {
  shopName: 'Reyes Seeds',
  store_category: [{ category_id: idOfCategory('garden'), category_name: 'Home & Garden' }],
  Address: businessKind.physical,
  addresstxt: '31 Baker Street',
  zipcode: '07042',
  cityandstate: 'Montclair, NJ',
  Website: 'https://reyes.example',
  profileType: profileType.creator,
  AboutStore: 'Seeds for all.',
  Email: 'reyes@example.com',
  PhoneNo: '9735550102',
  whatsapp_number: '9735550103',
  fb_messanger: 'https://messenger.example/reyes',
  links: {
    facebook: 'www.facebook.example',
    twitter: 'www.twitter.example',
    linkedin: 'www.linkedin.example',
    yelp: 'www.yelp.example',
    google: 'www.google.example',
    instagram: 'www.instagram.example',
    tiktok: 'www.tiktok.example',
  },
  contact: { contact_type: '2', contact_phone: '9735550104', contact_url: 'https://reyes.example/contact' },
  buisnessTime: closedWeek().map((day, index) =>
    index ? day : { ...day, isOpen: true, time: [{ openTime: '09:30 AM', closeTime: '12:30 PM' }] },
  ),
}

const photo = { uri: 'data:image/webp;base64,UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=', name: 'a.webp', video: false }

test.each([
  ['post', 'with a link', changePost(post)],
  ['listing', 'with each way of delivery', changeDraft(listing)],
  ['listing', 'with combinations', changeDraft({ ...listing, ...combinations })],
  ['event', 'at a place', changeEvent(event)],
  ['event', 'online', changeEvent({ ...event, ...noVenue, ...otherSettings, type: '1', link: 'https://meet.example' })],
  ['deal', 'with vouchers', changeDeal({ ...deal, ...vouchers })],
  ['deal', 'with a code', changeDeal({ ...deal, ...coupon })],
  ['job', 'with a pay range', changeJob(job)],
  ['job', 'with a fixed pay', changeJob({ ...job, pay: 'Fixed amount', fixAmount: '20', minRange: '', maxRange: '' })],
  ['community', 'with questions', changeCommunity(community)],
  ['page', 'with opening hours', changeBusiness(page)],
])('%s %s: what was filled in is there again, edit after edit', async (name, _, fill) => {
  const { who, stored, begin, edit, show, send } = savedForms[name]!
  const app = await startApp()
  // So they may schedule it.
  app.backend.db.run("UPDATE user SET is_subscription = '1'")
  await app.logIn(who)
  await app.dispatch(fetchSettings())
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
  const save = async (form: OpenForm) => {
    // A community can't be without one.
    if (name === 'community') show(form, [photo])
    expect(await send(form), app.toasts.join()).toBeTruthy()
  }
  const first = app.openForm('first')
  await begin(first)
  first.dispatch(fill)
  await save(first)

  const newest = `SELECT ${stored.id} AS id FROM ${stored.table} ORDER BY rowid DESC`
  const { id } = app.backend.db.get<{ id: string }>(newest)!
  const slice = fill.type.split('/')[0] as keyof AppState
  for (const later of ['second', 'third']) {
    const form = app.openForm(later)
    await edit(form, id)
    expect(form.state()[slice]).toMatchObject(fill.payload)
    await save(form)
  }
})
