/*
 * Tests business pages through the endpoints, from creation and editing to the verdicts of the
 * console and what others see of them. Each test gets its own backend with the demo people and
 * pages, so changes to the database or the uploads don't reach the next test. Ben starts without a
 * page and Theo with an approved one, which is why they play the new and the existing owner.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { authApi, BusinessApi, sellerApi } from '@/core/api/endpoints'
import { closedWeek } from '@/features/business/rules/week'
import { samplePicture, startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { pageVerdicts } from './console'
import { idOfCategory, idOfPage } from './demo/demoPages'

let server: TestBackend
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

/**
 * One day has ordinary hours and one is open all day, so that both forms must survive being saved
 * and read back.
 */
const week = closedWeek()
Object.assign(week[1]!, { isOpen: true, time: [{ openTime: '09:00 AM', closeTime: '12:30 PM' }] })
Object.assign(week[6]!, { isOpen: true, is24Hour: true })

/**
 * A complete, valid form that the tests vary by spreading changes over it. The categories are
 * deliberately not in alphabetical order, so the first test can tell the order of choice from a
 * sorted one.
 */
const page = {
  shop_name: 'Okafor Repairs',
  local_business: '2',
  category_id: [idOfCategory('services'), idOfCategory('bikes')].join(','),
  address: '4 Sloan St',
  zipcode: '07079',
  time: JSON.stringify(week),
  phone_no: '973-555-0103',
  contact_email: 'ben@repairs.example',
  website: 'www.repairs.example',
  whatsapp_number: '973-555-0104',
  fb_messanger: 'https://messenger.example/ben',
  contact_type: '3',
  contact_phone: '973-555-0105',
  contact_url: '',
  about_store: 'I mend it.',
  facebook_link: 'https://facebook.example/ben',
  insta_link: '',
  ticktok_link: '',
  twiter_link: '',
  linked_in_link: 'https://linkedin.example/ben',
  yelp_link: '',
  google_link: '',
  profile_type: '1',
}

const own = async (name: Neighbour) => (await server.post(BusinessApi.USER_BUSINESS, server.signIn(name))).data!

/**
 * Without a viewer the request carries no session, so it shows what a signed-out visitor gets.
 */
const profileOf = async (name: Neighbour, viewer?: Neighbour) => {
  const fields = { ...(viewer && server.signIn(viewer)), seller_id: people[name].user_id }
  return (await server.post(sellerApi.GET_PROFILE, fields)).data!
}

/**
 * Runs the first verdict whose label starts with the given word, as the console would. The test
 * server itself serves as the resources, supplying the database and outbox.
 */
const press = (label: string, owner: Neighbour) =>
  pageVerdicts.find((action) => action.label.startsWith(label))!.run(server, idOfPage(owner))

/**
 * Looks for the file on disk by the last part of its address, so it notices files left behind as
 * well as files lost.
 */
const isKept = (address: string) => existsSync(join(server.uploads, address.split('/').at(-1)!))

test('a person makes one page, whose words and town are also those of their profile', async () => {
  const ben = server.signIn('ben')
  expect(await own('ben')).toEqual({})

  // The attempt id is the only thing that differs between calls. Repeating '1' must return the
  // first answer again, while '2' counts as a new request and is refused because the page exists.
  const add = (attempt_id: string) =>
    server.post(BusinessApi.ADD_BUSINESS, { ...ben, ...page, attempt_id, profile: samplePicture() })
  const first = await add('1')
  expect(first).toMatchObject({ status: true })
  expect(await add('1')).toEqual(first)
  expect(await add('2')).toMatchObject({ status: false, message: 'You already have a business page.' })

  const saved = await own('ben')
  expect(saved).toMatchObject({ ...page, status: '1', city_name: 'South Orange', state_name: 'NJ' })
  expect(saved.store_category?.map(({ category_name }) => category_name)).toEqual(['Home Services', 'Bikes & Sports'])
  expect((await server.post(authApi.GET_PROFILE, ben)).data).toMatchObject({ is_shop: '1', about_store: 'I mend it.' })
  expect(await profileOf('ben')).toMatchObject({
    business_status: '1',
    business_phone_no: page.phone_no,
    city_name: 'South Orange',
    social_media: { linkedin_link: page.linked_in_link },
    store: [{ shop_name: page.shop_name, follow: '0', shop_saved: '0', count_feed: '0' }],
  })
})

test('a page that is saved again unchanged stays as it is, and only a new picture takes the place of the old one', async () => {
  const session = server.signIn('ben')
  await server.post(BusinessApi.ADD_BUSINESS, { ...session, ...page, profile: samplePicture() })
  // Takes the id and picture apart from the rest, so that the whole record can be put together
  // again and compared after the edit.
  const { shop_id = '', profile: picture = '', ...saved } = await own('ben')
  const edit = (profile: File) =>
    server.post(BusinessApi.EDIT_BUSINESS, { ...session, ...page, about_store: saved.about_store, shop_id, profile })

  // Sends the picture back under its stored name, as a form does when nobody chose another.
  await edit(samplePicture(picture.split('/').at(-1)))
  expect(await own('ben')).toEqual({ shop_id, profile: picture, ...saved })
  expect(isKept(picture)).toBe(true)

  await edit(samplePicture())
  const replaced = (await own('ben')).profile!
  // The new file must be there and the old one gone, or each change of picture would leave a file
  // behind.
  expect([isKept(replaced), isKept(picture)]).toEqual([true, false])

  // Saved from the page, brightened, and chosen again: it still has our name.
  await edit(new File([samplePicture(), 'brighter'], replaced.split('/').at(-1)!))
  // The name matches but the content doesn't, so the name alone must not decide that a picture is
  // unchanged.
  expect((await own('ben')).profile).not.toBe(replaced)
  expect(isKept(replaced)).toBe(false)
})

// Each row changes the valid form and gives the expected refusal, or undefined where the page must
// be saved. The address is required with `local_business` '2', as in the form, but may be empty
// with '1' and '3'.
test.each<[change: Partial<Record<keyof typeof page, string>>, message: string | undefined]>([
  [{ shop_name: ' ' }, 'Business Name cannot be empty'],
  [{ address: '' }, 'Address cannot be empty.'],
  [{ local_business: '3', address: '', zipcode: '' }, undefined],
  [{ local_business: '1', address: '', zipcode: '' }, undefined],
  [{ zipcode: '00001' }, 'Enter valid zipcode.'],
  [{ category_id: '' }, 'Category cannot be empty'],
  [{ category_id: '1' }, 'This category no longer exists.'],
  [{ google_link: 'google' }, 'Enter valid google link.'],
  [{ time: 'null' }, undefined],
  [{ time: 'nine to five' }, 'The time is not valid.'],
  [{ time: '[{"day":"Someday"}]' }, 'The day is not valid.'],
  [{ time: '' }, undefined],
  [
    { time: '[{"day":"Monday","isOpen":true,"time":[{"openTime":"09:00 AM"}]}]' },
    'Please fill in all time slots for Monday.',
  ],
])('a page with %j', async (change, message) => {
  const answer = await server.post(BusinessApi.ADD_BUSINESS, { ...server.signIn('ben'), ...page, ...change })
  expect(answer).toMatchObject(message ? { status: false, message } : { status: true })
  // A refused form must also leave no page behind: an id is present exactly when no message was
  // expected.
  expect(!!(await own('ben')).shop_id).toBe(!message)
})

test('nobody edits the page of another', async () => {
  const before = await own('theo')
  const edit = (name: Neighbour, shop_id: string) =>
    server.post(BusinessApi.EDIT_BUSINESS, { ...server.signIn(name), ...page, shop_id })
  // Two other people try Theo's page, then Theo tries an id that doesn't exist. The final
  // comparison shows that none of it changed his page.
  expect(await edit('amara', idOfPage('theo'))).toMatchObject({ status: false })
  expect(await edit('lucia', idOfPage('theo'))).toMatchObject({ status: false })
  expect(await edit('theo', '99999')).toMatchObject({ status: false, message: 'This no longer exists.' })
  expect(await own('theo')).toEqual(before)
})

test('a page that waits or was rejected shows to its owner alone, who hears of each verdict', async () => {
  // Counts the pages shown to a signed-out visitor, to another person and to the owner, in that
  // order. After a rejection [0, 0, 1] means that only the owner still sees it.
  const found = async () =>
    Promise.all(
      [undefined, 'amara' as const, 'theo' as const].map(
        async (viewer) => (await profileOf('theo', viewer)).store.length,
      ),
    )
  expect(await found()).toEqual([1, 1, 1])
  press('Reject', 'theo')
  expect(await found()).toEqual([0, 0, 1])
  // Contact details in the profile itself must be blank too, not just the list of pages.
  expect(await profileOf('theo')).toMatchObject({ business_status: '0', phone_no: '', address: '', website_link: '' })

  const edited = { ...server.signIn('theo'), ...page, shop_id: idOfPage('theo') }
  await server.post(BusinessApi.EDIT_BUSINESS, edited)
  // Saving a rejected page moves it to '2' instead of leaving the verdict in place.
  expect(await own('theo')).toMatchObject({ status: '2' })
  press('Approve', 'theo')
  expect(await found()).toEqual([1, 1, 1])
  // Sorted, so the order of the outbox doesn't matter. The exact list also shows that the edit
  // itself sent nothing.
  const pushes = server.outbox.list().map(({ push }) => push?.payload.body)
  expect(pushes.sort()).toEqual(['Your business page has been approved.', 'Your business page has been rejected.'])
})

test('a page counts only what the viewer may see of its owner', async () => {
  const counts = async (viewer?: Neighbour) => {
    const { count_event, count_deals, count_feed } = (await profileOf('theo', viewer)).store[0]!
    return { count_event, count_deals, count_feed }
  }
  const before = await counts()
  server.db.run(`UPDATE post SET post_status = '0' WHERE user_id = ?`, people.theo.user_id)
  server.db.run(`UPDATE deal SET deals_status = '2' WHERE user_id = ?`, people.theo.user_id)
  // There must have been deals to count at first, or the zero below would prove nothing.
  expect(before).not.toMatchObject({ count_deals: '0' })
  expect(await counts('amara')).toMatchObject({ count_deals: '0', count_feed: '0' })
})
