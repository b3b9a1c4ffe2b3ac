import { beforeEach, expect, test, vi } from 'vitest'
import { EVENT_APIS } from '@/core/api/endpoints'
import { refreshUser } from '@/core/session/refreshUser'
import { within } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import type { PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { people, type Neighbour } from '../../../../server/features/accounts/demoPeople'
import { eventCategories } from '../../../../server/features/events/categories'
import { idOfEvent } from '../../../../server/features/events/demo/demoEvents'
import { hashOfCode } from '../../../../server/features/events/performerCode'
import { demoCard } from '../../../../server/features/payments/demoCards'
import { day, fromNow } from '../../../../server/time'
import { buildEventQuery, noFilter } from '../list/eventQuery'
import { allEventList } from '../requests'
import { categoryFee } from './categoryFee'
import { changeEvent, emptyEvent, fillEvent } from './eventFormSlice'
import { loadDraft } from './loadDraft'
import { saveEvent } from './saveEvent'
import type { EventDraft } from './types'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const date = fromNow(30 * day).slice(0, 10)
const [start, end] = [`${date} 19:30:00`, `${date} 22:00:00`]
const write = (changes: Partial<EventDraft> = {}) =>
  app.dispatch(
    changeEvent({
      ...emptyEvent,
      name: 'Lantern walk',
      type: '2',
      address: '31 Baker Street',
      zipcode: '07040',
      city: 'Maplewood',
      state: 'NJ',
      event_privacy: '1',
      category: eventCategories.neighbours,
      start_date: start,
      start_time: start,
      end_date: end,
      end_time: end,
      timezone: 'America/New_York',
      ...changes,
    }),
  )
const change = (changes: Partial<EventDraft>) => app.dispatch(changeEvent(changes))
const save = () => app.dispatch(saveEvent())

const lastSent = () => app.requests.at(-1)?.fields
const eventsOf = (name: Neighbour) =>
  app.backend.db.all<{ event_id: string; event_name: string }>(
    'SELECT * FROM event WHERE user_id = ? ORDER BY event_id',
    people[name].user_id,
  )
const charges = () => app.backend.db.all<{ amount: number }>("SELECT amount FROM payment WHERE type = 'event'")
const tableOf = (table: string, event_id: string) =>
  app.backend.db.all<Record<string, unknown>>(`SELECT * FROM ${table} WHERE event_id = ? ORDER BY rowid`, event_id)

const paid = (number?: string): PaymentMeans => ({
  kind: 'new',
  card: { id: demoCard(app.backend.db, number), brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 },
  holder: 'Amara',
  remember: false,
})

/** An event with its people, as it is kept. How its description is written may change, but not what it says. */
const stored = (event_id: string) =>
  ['event', 'event_host', 'event_performer'].map((table) =>
    tableOf(table, event_id).map(({ entry: _, description = '', ...row }) => ({
      ...row,
      description: String(description).replace(/<\/?div>/g, ''),
    })),
  )

test('each event is as it was after an edit that changes nothing, and nobody hears of it', async () => {
  const heard = app.backend.outbox.list().length
  for (const name of Object.keys(people) as Neighbour[]) {
    const own = eventsOf(name)
    if (own.length) await app.logIn(name)
    for (const { event_id, event_name } of own) {
      const before = stored(event_id)
      const { data } = await app.dispatch(loadDraft(event_id))
      change(data!)
      expect(await save(), `${event_name}: ${app.toasts}`).toBe(event_id)
      expect(stored(event_id)).toEqual(before)
    }
  }
  expect([charges(), app.state().backgroundUpload.isUploading]).toEqual([[], false])
  expect(app.backend.outbox.list()).toHaveLength(heard)
})

test.each([
  ['was asked for', '1', {}, ''],
  ['was only named', '0', {}, '15'],
  ['was only named, and has been emptied', '0', { cost_per_person: '' }, ''],
  ['was only named, and has been changed', '0', { cost_per_person: '20' }, ''],
])('the price of an event whose cost is switched off: it %s', async (_, chip_in, typed, price) => {
  await app.logIn('theo')
  const { event_id } = eventsOf('theo')[0]!
  app.backend.db.update('event', { event_id }, { cost_per_person: '15', chip_in })
  change({ ...(await app.dispatch(loadDraft(event_id))).data, ...typed, hasCost: false })
  expect(await save()).toBe(event_id)
  expect(eventsOf('theo')[0]).toMatchObject({ cost_per_person: price, chip_in: '0' })
})

test('a new event is sent under the server’s names, online without a venue and in person without a link', async () => {
  await app.logIn('theo')
  write({ link: 'https://meet.example.com', description: 'Bring a "light" to oak.example', maximum_attendees: '' })
  expect(await save()).toEqual(expect.any(String))
  expect(lastSent()).toMatchObject({
    link: '',
    venue: '{"venue_name":"","address":"31 Baker Street","zipcode":"07040","city":"Maplewood","state":"NJ"}',
    description:
      '<div>Bring a &quot;light&quot; to <a href="https://oak.example" target="_blank">oak.example</a></div>',
    max_attendance: '100',
    required_approval: '0',
    private_visiblity: '0',
    add_participate: '0',
    old_participate_user: '[]',
    co_organiger_email: '',
    start_date: start,
    end_time: end,
  })
  for (const name of ['pay_amount', 'event_id', 'images[]']) expect(lastSent()).not.toHaveProperty(name)

  write({ type: '1', link: 'https://meet.example.com' })
  await save()
  expect(lastSent()).toMatchObject({ link: 'https://meet.example.com', venue: '' })
})

test('an event is found by its tags, also after an edit', async () => {
  await app.logIn('theo')
  write({ tags: ['stargazing', 'oak road'] })
  const event_id = (await save())!
  change((await app.dispatch(loadDraft(event_id))).data!)
  expect(await save()).toBe(event_id)
  const found = await allEventList(buildEventQuery('1', 1, noFilter, 'Stargazing', '07040'))
  expect(found.data).toMatchObject([{ event_name: 'Lantern walk' }])
})

test('a declined card loses nothing, and a lost answer makes neither a second event nor a second charge', async () => {
  await app.logIn('ben')
  const category = eventCategories.business
  write({ category, means: paid('4000000000000002') })
  expect(categoryFee(app.state())?.price).toBe(category.listing_price)
  expect(await save()).toBeNull()
  expect(app.state().eventForm).toMatchObject({ name: 'Lantern walk', means: null })
  expect([eventsOf('ben'), charges()]).toEqual([[], []])

  change({ means: paid() })
  app.intercept(EVENT_APIS.ADD_EVENT, (pass) => pass().then(() => new Response('', { status: 502 })))
  expect(await save()).toBeNull()
  change({ name: 'Lantern walk by the lake' })
  expect(await save()).toEqual(expect.any(String))
  expect(eventsOf('ben')).toMatchObject([{ event_name: 'Lantern walk by the lake' }])
  expect(charges()).toEqual([{ amount: 500 }])
})

test('a member pays nothing, and is asked for the fee once the membership is over', async () => {
  const { user_id } = await app.logIn('theo')
  const before = eventsOf('theo').length
  write({ category: eventCategories.business })
  expect(categoryFee(app.state())).toBeNull()
  expect(await save()).not.toBeNull()

  app.backend.db.update('user', { user_id }, { is_subscription: '0' })
  write({ category: eventCategories.business })
  expect(await save()).toBeNull()
  expect(app.toasts.at(-1)).toMatch(/Premium has ended/)
  expect(categoryFee(app.state())).not.toBeNull()
  expect([eventsOf('theo').length - before, charges()]).toEqual([1, []])
})

test.each([{ listing_price: '4.00' }, { paid_listing: '0' }])(
  'after a refusal the draft knows the fee that its category has now, not %o',
  async (before) => {
    await app.logIn('ben')
    write({ category: { ...eventCategories.business, ...before } })
    expect(await save()).toBeNull()
    expect(app.toasts.at(-1)).toMatch(/price has changed/)
    expect(categoryFee(app.state())?.price).toBe(eventCategories.business.listing_price)
  },
)

test('nobody pays unasked for a category that another device has chosen', async () => {
  await app.logIn('amara')
  write()
  const event_id = (await save())!
  const { data } = await app.dispatch(loadDraft(event_id))
  const edit = <Result>(thunk: AppThunk<Result>) => app.dispatch(within({ eventForm: '1' }, thunk))
  await edit(async (dispatch) => void dispatch(fillEvent(data!)))
  app.backend.db.update('event', { event_id }, { category_id: eventCategories.business.category_id })
  expect(await edit(saveEvent())).toBeNull()
  expect(charges()).toEqual([])
})

test('a member whose membership ends while an edit is sent does not pay unasked', async () => {
  const { user_id } = await app.logIn('theo')
  write({ category: eventCategories.business })
  const { data } = await app.dispatch(loadDraft((await save())!))
  change(data!)
  app.backend.db.update('user', { user_id }, { is_subscription: '0' })
  app.intercept(EVENT_APIS.GET_EVENT_DETAILS, async (pass) => {
    await app.dispatch(refreshUser())
    return pass()
  })
  expect(await save()).toBeNull()
  expect([charges(), categoryFee(app.state())?.price]).toEqual([[], eventCategories.business.listing_price])
})

test('a stranger can’t load an event for editing, and learns no addresses', async () => {
  const [event] = eventsOf('samuel')
  await app.logIn('ben')
  expect(await app.dispatch(loadDraft(event!.event_id))).toMatchObject({ ok: false, data: null })
})

test('who joins with the performer code during an edit stays, and who is taken out goes', async () => {
  const event_id = idOfEvent('Courtyard jazz night')
  await app.logIn('samuel')
  const { data } = await app.dispatch(loadDraft(event_id))
  const [jonas, ...others] = data!.participant
  const edit = <Result>(thunk: AppThunk<Result>) => app.dispatch(within({ eventForm: '1' }, thunk))
  await edit(async (dispatch) => {
    dispatch(fillEvent(data!))
    dispatch(changeEvent({ participant: [...others, { name: 'Dee', email: 'dee@bands.example' }] }))
  })
  // Dee is in, and taken out again before anybody has heard of that.
  app.loseNext(EVENT_APIS.EDIT_EVENT)
  expect(await edit(saveEvent())).toBeNull()
  expect(tableOf('event_performer', event_id).at(-1)).toMatchObject({ name: 'Dee' })
  await edit(async (dispatch) => void dispatch(changeEvent({ participant: others })))

  app.backend.db.update('event', { event_id }, { code_hash: hashOfCode(event_id, 'JAZZ2345') })
  const ben = app.backend.signIn('ben')
  expect(await app.backend.post(EVENT_APIS.ADD_PERFORMER, { ...ben, event_id, code: 'JAZZ2345' })).toMatchObject({
    status: true,
  })
  expect(await edit(saveEvent())).toBe(event_id)
  const names = tableOf('event_performer', event_id).map(({ name }) => name)
  expect(names).toContain('Ben Okafor')
  expect(names).not.toContain(jonas!.name)
  expect(names).toHaveLength(others.length + 1)
})

test('an edit begins without the list of performers only where nobody performs', async () => {
  await app.logIn('samuel')
  const begins = async (event_id: string) => {
    app.answerNext(EVENT_APIS.addPerformers, { status: false, message: 'Nobody yet.', data: [] })
    return (await app.dispatch(loadDraft(event_id))).ok
  }
  expect(await begins(idOfEvent('Courtyard jazz night'))).toBe(false)
  expect(await begins(eventsOf('samuel')[0]!.event_id)).toBe(true)
})

test('an event stands in its category also where that is known by a number', async () => {
  await app.logIn('samuel')
  const { category_id, ...category } = eventCategories.business
  const event_id = idOfEvent('Courtyard jazz night')
  app.backend.db.update('event', { event_id }, { category_id })
  const sent = { ...category, category_id: Number(category_id), paid_listing: 1 }
  app.answerNext(EVENT_APIS.EVENT_CATEGORY_LIST, { status: true, data: [sent] })
  expect((await app.dispatch(loadDraft(event_id))).data?.category).toEqual(eventCategories.business)
})

test('an edit that was left without an answer undoes nothing that another device has saved by the time it is sent', async () => {
  await app.logIn('theo')
  const { event_id } = eventsOf('theo')[0]!
  app.dispatch(changeEvent((await app.dispatch(loadDraft(event_id))).data!))
  change({ name: 'Changed here' })
  app.intercept(EVENT_APIS.EDIT_EVENT, () => {
    app.backend.db.update('event', { event_id }, { venmo_username: 'there' })
    return Promise.reject(new Error('Lost.'))
  })
  app.answerWith('OK')
  expect(await save()).toBe(null)
  await vi.waitFor(() => expect(app.toasts.at(-1)).toBe('Event updated successfully.'), 10_000)
  expect(eventsOf('theo')[0]).toMatchObject({ event_name: 'Changed here', venmo_username: 'there' })
})
