/*
 * Follows records that wait on the console page from the moment they come up until somebody
 * answers them. The first test sets up one waiting record after another, presses its button by
 * title, and checks the words of the button and mostly also what has changed in the database. The
 * second covers a person who can log in: the console then shows the step without a button, until
 * that person loses their password.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { EVENT_APIS, Notificationapi } from '@/core/api/endpoints'
import { people } from '../features/accounts/demoPeople'
import { idOfEvent } from '../features/events/demo/demoEvents'
import { idOfOffer } from '../features/offers/demoOffers'
import { findOffer } from '../features/offers/offers'
import { idOfThing } from '../features/product/demo/demoProducts'
import { findProduct } from '../features/product/products'
import { startTestBackend, type TestBackend } from '../testing'
import { overviewOf, pressInConsole, pressWaiting } from './testing'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

test('neighbours without a login answer messages, guests, invitations and whoever wants a driver', async () => {
  const { db, post, signIn } = backend
  const answerTo = (title: string) => pressWaiting(backend, (row) => row.title === title)

  const question = 'Tulip bulbs, mixed colours, for Amara'
  // The first press answers the message, so the same title no longer waits and the second press
  // finds nothing.
  expect([await answerTo(question), await answerTo(question)]).toEqual(['Ingrid answers the message', undefined])

  const [jazz, bowl] = ['Courtyard jazz night', 'Throw your first bowl']
  const event_id = idOfEvent(jazz)
  // The event has to ask for approval before Ben says that he is going, or his answer would not
  // wait for the host.
  db.update('event', { event_id }, { rsvps_require_guest_approval: '1' })
  await post(EVENT_APIS.GOING_IN_EVENT, { ...signIn('ben'), event_id, going: '1' })
  expect(await answerTo(`${jazz}, for Ben`)).toBe('Samuel approves the guest')
  const { data: event } = await post(EVENT_APIS.GET_EVENT_DETAILS, { ...signIn('ben'), event_id })
  expect(event?.guest_approval_status).toBe('1')

  const invited = { event_id: idOfEvent(bowl), user_id: people.nadia.user_id }
  db.insert('event_performer', { ...invited, participate_id: '1', name: '', email: '', created_at: new Date() })
  expect(await answerTo(`${bowl}, for Theo`)).toBe('Nadia accepts the invitation')
  expect(db.get('SELECT has_accepted FROM event_performer WHERE participate_id = 1')).toEqual({ has_accepted: 1 })

  const product_id = idOfThing('beeswax-candles')
  // The listing gets car delivery first, and then Ben's notification asks Nadia for the address
  // that the driver needs.
  await pressInConsole(backend, 'Give a listing car delivery for $12.00', product_id)
  const wish = { user_id: people.nadia.user_id, type: 'OPEN_VICINORA_DOOR_TO_DOOR', product_id }
  await post(Notificationapi.SEND_NOTIFICATION, { ...signIn('ben'), ...wish })
  expect(await answerTo('Beeswax candles, set of three, for Ben')).toBe('Nadia tells the driver their address')
  expect(findProduct(db, product_id)?.d2d_address).toContain('Montclair')
})

test('whoever can log in answers in the app, and the console only says so', async () => {
  const offer_id = idOfOffer('pending')
  const title = 'Clay honey jar with dipper, for Ben'
  const accept = () => pressInConsole(backend, 'Accept an offer', offer_id)
  const rows = (await overviewOf(backend)).waiting.filter((row) => row.title === title)
  // Neither `action` nor `id` is there, so the page has nothing to post.
  expect(rows).toEqual([{ title, step: 'Theo accepts the offer, in the app', at: expect.any(String) }])
  // Posting the id anyway does not help: `act` looks the record up among the offered choices,
  // which leave out those marked `inApp`.
  await expect(accept()).rejects.toThrow('This is no longer possible.')

  // Without a password Theo cannot log in, so the console plays him and the same press goes
  // through.
  backend.db.update('user', { user_id: people.theo.user_id }, { password_hash: null })
  await accept()
  expect(findOffer(backend.db, offer_id)?.offer_status).toBe('1')
})
