import { beforeEach, expect, test } from 'vitest'
import { EVENT_APIS } from '@/core/api/endpoints'
import { startApp, type TestApp } from '@/testing/startApp'
import { people } from '../../../server/features/accounts/demoPeople'
import { idOfEvent } from '../../../server/features/events/demo/demoEvents'
import { getEventDetails } from './eventDetails'
import { goingUserList } from './guests/requests'
import { readEvent } from './readEvent'
import { readEventDetails } from './readEventDetails'
import { getEventList, getEventWishlist, sellerEventList, wishlistEvent } from './requests'
import type { EventRecord, EventRow } from './types'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const namesOf = ({ data }: { data: Partial<EventRow>[] | null }) => data?.map(({ event_name }) => event_name) ?? []

test('what is saved can be taken out again, and what is hidden can’t be saved', async () => {
  await app.logIn('ben')
  const mark = (name: string, wishlist: '0' | '1') => wishlistEvent({ event_id: idOfEvent(name), wishlist })
  for (const name of ['Sunday repair café', 'Oak Road summer fair', 'Sunday repair café']) await mark(name, '1')
  expect(await mark('Glaze test evening', '1')).toMatchObject({
    ok: false,
    message: 'This event is no longer available, or only for members.',
  })
  expect(namesOf(await getEventWishlist())).toEqual(['Oak Road summer fair', 'Sunday repair café'])
  await mark('Oak Road summer fair', '0')
  expect(namesOf(await getEventWishlist())).toEqual(['Sunday repair café'])
})

test('a store page shows what visitors may see, and the owner’s own list all of it', async () => {
  const waiting = 'Glaze test evening'
  const ofStore = () => sellerEventList({ seller_id: people.theo.user_id })
  const forGuests = namesOf(await ofStore())
  expect(forGuests).not.toContain(waiting)
  await app.logIn('theo')
  const own = namesOf(await getEventList())
  expect(own).toContain(waiting)
  expect(own).toHaveLength(forGuests.length + 1)
})

test('a card begins with whole words of the description, and without an event there is none', () => {
  const row = {
    event_id: '7',
    description: `<div>${'word '.repeat(11)}<b>everlasting</b> more</div>`,
    is_wishlist: '1',
  }
  const event = readEvent(row)
  expect(event?.opening.flatMap(({ runs }) => runs.map(({ text }) => text)).join('')).toBe(`${'word '.repeat(10)}word…`)
  expect(event?.saved).toBe(true)
  expect(readEvent({ event_id: '0' })).toBeNull()
})

test('a row of a store page doesn’t tell what the event is to its reader, and so changes nothing of that', () =>
  expect(readEvent({ event_id: '7' })).toMatchObject({ saved: undefined, interested: undefined, going: undefined }))

test('the people of an event have texts for names, whatever has arrived, and so crash no screen', async () => {
  await app.logIn('ben')
  const { data } = await getEventDetails({ event_id: idOfEvent('Courtyard jazz night') })
  const hostsOf = (host: unknown) => readEventDetails({ ...data!, host, co_email: '' } as unknown as EventRecord)?.hosts
  expect(hostsOf({ ...data!.host, first_name: 7 })).toMatchObject([{ first_name: '7' }])
  expect(hostsOf(null)).toMatchObject([{ user_id: data!.user_id, first_name: data!.sellerDetails.seller_name }])
  const invited = { ...data!, participate: { participate_id: 7, accept_note: null } } as unknown as EventRecord
  expect(readEventDetails(invited)?.invitation).toEqual({ participate_id: '7', accept_note: '' })

  app.answerNext(EVENT_APIS.EVENT_GOING_USERS_LIST, {
    status: true,
    data: [{ id: 1, first_name: null, guest_user: '2', guest_approval_status: 1 }],
  })
  const guests = await goingUserList({ event_id: data!.event_id })
  expect(guests.data).toMatchObject([{ id: '1', first_name: '', profile: '', guests: 2, decision: 'approved' }])
})

test('an event without settings is open to as many as its number says', async () => {
  await app.logIn('ben')
  const { data } = await getEventDetails({ event_id: idOfEvent('Courtyard jazz night') })
  const event = readEventDetails({ ...data!, max_attendance: '12', event_user_setting: null })
  expect(event).toMatchObject({ isClosed: false, hasLimit: true, hasQuestions: false, showsGuests: false })
})
