/*
 * Tests inquiries from sending to settling, through the endpoints of a running test backend. The
 * expected names, order and statuses come from the demo inquiries to Theo, so a change to those
 * entries changes the results here. Most steps go through two helpers: send posts a draft, by
 * default as Amara, and received reads a seller's list, by default Theo's.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { contactUsApi, feedcategoriesApi, InquiryApi } from '@/core/api/endpoints'
import { samplePicture, startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { idOfPost } from '../posts/demo/demoPosts'
import { idOfThing } from '../product/demo/demoProducts'

let server: TestBackend

// Each test gets its own backend, so what one test sends can't upset the counts and orders of the
// next.
beforeEach(async () => {
  server = await startTestBackend()
  onTestFinished(() => server.close())
})

const theo = people.theo.user_id
const teapot = { type: '1', type_id: idOfThing('stoneware-teapot') }

/**
 * It has no type, so sent alone it is an inquiry about nothing in particular.
 */
const draft = {
  first_name: 'Amara',
  last_name: 'Reyes',
  email: 'amara@example.com',
  phone_no: '',
  inquiry: 'Does it come in blue?',
}

/**
 * The given fields come last, so a case can replace any part of the draft, even the seller.
 */
const send = (fields: object, as: Neighbour = 'amara') =>
  server.post(contactUsApi.ADD_CONTACT_US, { ...server.signIn(as), ...draft, seller_id: theo, ...fields })

const received = async (asked = {}, by: Neighbour = 'theo') =>
  (await server.post(InquiryApi.GET_ALL_INQUIRY, { ...server.signIn(by), keyword: '', filter: '', ...asked })).data ??
  []

test('the seller is told by push and mail, and reads what it is about', async () => {
  expect(await send(teapot)).toMatchObject({ status: true })
  const [newest] = await received()
  const image = expect.stringContaining('stoneware-teapot.webp')
  const product_name = 'Hand-thrown stoneware teapot'
  expect(newest).toMatchObject({ ...draft, type: 'Product', product_name, image, status: '0' })
  // Only kind and recipient are compared, and in order: the mail is listed before the push.
  const told = server.outbox.list().map(({ kind, recipient }) => ({ kind, recipient }))
  expect(told).toEqual([
    { kind: 'mail', recipient: 'theo@vicinora.example' },
    { kind: 'push', recipient: theo },
  ])
})

test('an inquiry that is sent again after a lost answer arrives once', async () => {
  const before = (await received()).length
  await send({ ...teapot, attempt_id: 'one' })
  // The same attempt_id marks this as the same attempt and not a second question in equal words.
  await send({ ...teapot, attempt_id: 'one' })
  expect(await received()).toHaveLength(before + 1)
})

// Each case spoils one thing in a draft that would otherwise be accepted. The green teapot exists,
// but its owner isn't Theo.
test.each<[string, object]>([
  ['somebody else’s product', { type: '1', type_id: idOfThing('green-teapot') }],
  ['another person', { type: '2', type_id: people.ben.user_id }],
  ['what doesn’t exist', { type: '4', type_id: '1' }],
  ['no kind that there is', { type: '6', type_id: '1' }],
  ['nothing, without a name', { first_name: '' }],
  ['nothing, to nobody', { seller_id: '99' }],
])('an inquiry about %s is refused', async (_, fields) => {
  const before = await received()
  expect(await send(fields)).toMatchObject({ status: false })
  expect(await received()).toEqual(before)
})

test('the list is searched by name and narrowed by status, the newest first', async () => {
  const names = async (asked: object) => (await received(asked)).map(({ first_name }) => first_name)
  expect(await names({})).toEqual(['Walter', 'Ingrid', 'Lucia', 'Hannah', 'Grace'])
  // The search runs over first and last name joined by a space, so 'a f' matches the end of Lucia
  // and the start of her last name.
  expect(await names({ keyword: 'a f' })).toEqual(['Lucia'])
  expect(await names({ filter: '0' })).toEqual(['Ingrid', 'Grace'])
  // Grace's inquiry has status '0', so name and status must both fit.
  expect(await names({ keyword: 'grace', filter: '1' })).toEqual([])
})

test('strangers neither read nor change the inquiries of a seller', async () => {
  // The newest is Walter's, which was planted with status '1'.
  const [{ id = '' } = {}] = await received()
  const settle = (as: Neighbour) =>
    server.post(InquiryApi.INQUIRY_STATUS_UPDATE, { ...server.signIn(as), id, status: '2', comment: '' })
  expect(await received({}, 'amara')).toEqual([])
  expect(await settle('amara')).toMatchObject({ status: false })
  expect(await received()).toMatchObject([{ id, status: '1' }, {}, {}, {}, {}])
  expect(await settle('theo')).toMatchObject({ status: true })
  expect(await received()).toMatchObject([{ id, status: '2' }, {}, {}, {}, {}])
})

test('name and picture of a post stay with the inquiry when the post is deleted', async () => {
  const post_id = idOfPost('The kiln is open, and nothing cracked')
  const login = server.signIn('theo')
  const media = { ...login, post_id, post_type: '1', old_image: '[]', 'image[]': samplePicture() }
  expect(await server.post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, media)).toMatchObject({ status: true })
  await send({ type: '3', type_id: post_id })
  await server.post(feedcategoriesApi.FEED_DELETE, { ...login, story_id: post_id })

  const [kept] = await received()
  expect(kept).toMatchObject({ type: 'Post', product_name: 'The kiln is open, and nothing cracked' })
  // The picture is really fetched, since a row naming a file that is gone would look just the
  // same.
  expect((await fetch(new URL(kept!.image, server.address))).status).toBe(200)
})
