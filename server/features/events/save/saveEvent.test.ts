/*
 * Sends whole requests to a test backend and checks the answers, the database and the outbox of
 * pushes and mails. Each test gets a backend of its own, so what one saves or sends can't show up
 * in the next. The helpers sign somebody in, lay the fields under test over a form that passes,
 * and post it. Most cases then follow the people around an event: who is invited, who stays when
 * the form is sent again, and who hears of a move or a cancellation.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { EVENT_APIS } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../../testing'
import { day, fromNow } from '../../../time'
import { emailOf, people, type Neighbour } from '../../accounts/demoPeople'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

type Fields = Record<string, string | undefined>

/**
 * Thirty days ahead, so the event isn't over. That matters because a move is told to nobody once
 * both the old and the new times have passed.
 */
const date = fromNow(30 * day).slice(0, 10)

/**
 * An online event that passes every rule as it stands, so a refusal comes from the fields that a
 * test puts over it.
 */
const event = {
  event_name: 'Lantern walk',
  type: '1',
  link: 'https://meet.example.com',
  event_privacy: '1',
  category_id: '7',
  start_date: `${date} 19:30:00`,
  start_time: `${date} 19:30:00`,
  end_date: `${date} 22:00:00`,
  end_time: `${date} 22:00:00`,
  timezone: 'America/New_York',
  zipcode: '07040',
}
const venue = (zipcode: string) =>
  JSON.stringify({ address: '31 Baker Street', zipcode, city: 'Maplewood', state: 'NJ', venue_name: '' })

/**
 * What a test passes is spread last and wins over the form. Theo is the host unless a test names
 * another.
 */
const add = (fields: Fields = {}, as: Neighbour = 'theo') =>
  backend.post(EVENT_APIS.ADD_EVENT, { ...backend.signIn(as), ...event, ...fields })
/**
 * Sends the whole form, not just the changes. Performers and co-hosts that a test leaves out are
 * therefore empty lists, and the edit removes those the event had.
 */
const edit = (event_id: string, fields: Fields = {}, as: Neighbour = 'theo') =>
  backend.post(EVENT_APIS.EDIT_EVENT, { ...backend.signIn(as), ...event, event_id, ...fields })
const added = async (fields?: Fields) => (await add(fields)).data!.event_id
const cancel = (event_id: string, as: Neighbour = 'theo', cancel_reason = 'Too much rain.') =>
  backend.post(EVENT_APIS.CANCELEVENT, { ...backend.signIn(as), event_id, cancel_reason })
const read = async (event_id: string, as: Neighbour = 'theo') =>
  (await backend.post(EVENT_APIS.GET_EVENT_DETAILS, { ...backend.signIn(as), event_id })).data
/**
 * Without an event id the list still holds everyone the host has named before, but none of them is
 * marked as performing.
 */
const known = async (event_id = '', as: Neighbour = 'theo') =>
  (await backend.post(EVENT_APIS.addPerformers, { ...backend.signIn(as), event_id })).data!

const invited = (...who: { name: string; email: string }[]) => JSON.stringify(who)
/**
 * In capitals, so that the tests also show that accounts and performers are found whatever the
 * case of their address.
 */
const amara = { name: 'Amara', email: emailOf('amara').toUpperCase() }
const trio = { name: 'The Porch Trio', email: 'trio@bands.example' }

/**
 * The newest push comes first, as in the outbox itself.
 */
const pushesTo = (name: Neighbour) =>
  backend.outbox.list().flatMap(({ push }) => (push?.user_id === people[name].user_id ? push.payload : []))

// Each row spoils one thing in the form. The end at 19:00 falls before the start at 19:30, 2027
// has no 30 February, and 101 performers are one more than the list may hold.
test.each<[string, Fields]>([
  ['Please enter event name', { event_name: ' ' }],
  ['Please select category.', { category_id: '77' }],
  ['Please enter valid meeting link of your event.', { link: 'javascript:alert(1)' }],
  ['Please enter venue address.', { type: '2' }],
  ['Please enter valid zipcode.', { type: '2', venue: venue('00000') }],
  ['Your event can’t end before it starts.', { end_time: `${date} 19:00:00` }],
  ['The start time is not valid.', { start_time: '2027-02-30 19:30:00' }],
  ['Please select timezone', { timezone: 'Mars/Olympus' }],
  [
    'The new participate user list is too long: 100 at most.',
    { new_participate_user: JSON.stringify(Array(101).fill(trio)) },
  ],
  ['The price has changed. Please check it and try again.', { category_id: '9', pay_amount: '0.01' }],
])('a form is refused with "%s"', async (message, fields) => {
  expect(await add(fields, 'ben')).toMatchObject({ status: false, message })
  // Ben hosts nothing at the start, so an empty result shows that the refused form left no row
  // behind.
  expect(backend.db.all('SELECT 1 FROM event WHERE user_id = ?', people.ben.user_id)).toEqual([])
})

test('co-hosts are kept once and never the host, and a state that is sent counts for nothing', async () => {
  const [ben, theo] = [people.ben.user_id, people.theo.user_id]
  // Of the four ids only Ben's first one counts: Theo is the host, the second Ben is a repeat, and
  // 999999 has no account.
  const event_id = await added({ co_organiger_email: `${ben},${theo},${ben},999999`, event_status: '2' })
  expect(await read(event_id)).toMatchObject({ event_status: '1', co_organiger_email: ben, total_going: '0' })
})

test('the performer code is random, mailed to the host, and in no answer', async () => {
  const ids = [await added(), await added()]
  // Mails without a code are dropped. The newest mail is first, so codes[1] belongs to the event
  // that was added first, ids[0].
  const codes = backend.outbox.list().flatMap(({ mail }) => (mail?.to === emailOf('theo') && mail.code) || [])
  expect(new Set(codes).size).toBe(2)
  expect(JSON.stringify(await read(ids[0]!))).not.toContain(codes[1])
})

test('who has an account is invited to perform, and stays as long as the form names them', async () => {
  // The trio is sent twice but kept once, because setPerformers keys people by their address.
  const event_id = await added({ new_participate_user: invited(amara, trio, trio) })
  expect(await read(event_id, 'amara')).toMatchObject({ is_invitation: '1', participate_list: [{ user_id: '' }] })
  expect(pushesTo('amara')).toMatchObject([{ data: { type: 'EVENT_DETAILS', id: event_id } }])

  const rows = await known(event_id)
  expect(rows.map(({ name, is_participate }) => name + is_participate)).toEqual(['Amara1', 'The Porch Trio1'])
  // Only Amara's row is sent back, so the trio's is deleted. She stays under the row she has,
  // which is why no second push goes out.
  await edit(event_id, { old_participate_user: JSON.stringify(rows.slice(0, 1)) })
  expect((await known(event_id)).map(({ name }) => name)).toEqual(['Amara'])
  expect(pushesTo('amara')).toHaveLength(1)

  // The trio's row went with the edit above, so its id matches nothing and only Amara is taken on.
  // Her new event asks her afresh, hence is_accepted '0'.
  const next = await added({ old_participate_user: JSON.stringify(rows) })
  expect((await read(next))?.participate_list).toMatchObject([{ participate_name: 'Amara Reyes', is_accepted: '0' }])
  expect(await known('', 'ben')).toEqual([])
})

test('a name that the host puts right stays so, here and in the next event, and asks nobody anew', async () => {
  const event_id = await added({ new_participate_user: invited({ ...amara, name: 'Amra' }, { ...trio, name: 'Trio' }) })
  const [first, second] = await known(event_id)
  // Amara is renamed through her old id. The trio comes both as an old row called Trio and as a
  // new entry with the same address; new entries are laid over old ones, so the new name wins.
  await edit(event_id, {
    old_participate_user: JSON.stringify([{ ...first, name: 'Amara' }, second]),
    new_participate_user: invited(trio),
  })
  for (const id of [event_id, '']) expect((await known(id)).map(({ name }) => name)).toEqual(['Amara', trio.name])
  expect(pushesTo('amara')).toHaveLength(1)
})

test('who has performed before is taken on, again if the form is sent twice, and out of one event alone', async () => {
  const first = await added({ new_participate_user: invited(amara, trio) })
  const marked = async (event_id: string) =>
    (await known(event_id)).flatMap(({ name, is_participate }) => (is_participate === '1' ? name : []))

  // These ids belong to the rows of the first event. The edit sends them again although the next
  // event has rows of its own by then, and those survive because they are matched by address and
  // not by id.
  const old_participate_user = JSON.stringify(await known())
  const next = await added({ old_participate_user })
  await edit(next, { old_participate_user })
  expect(await marked(next)).toEqual(['Amara', 'The Porch Trio'])

  // Leaves out Amara, the first in the list. Her row in this event goes, while the one in the
  // first event stays.
  await edit(next, { old_participate_user: JSON.stringify((await known(next)).slice(1)) })
  expect(await marked(next)).toEqual(['The Porch Trio'])
  expect(await marked(first)).toEqual(['Amara', 'The Porch Trio'])
})

test('an edit can’t take over the performers of another host', async () => {
  const event_id = await added({ new_participate_user: invited(amara) })
  const old_participate_user = JSON.stringify(await known(event_id))
  // Old ids are looked up only among performers at the sender's own events, so Theo's ids mean
  // nothing in Ben's form.
  await add({ old_participate_user }, 'ben')
  expect(await known('', 'ben')).toEqual([])
})

test('only its owner edits or cancels an event', async () => {
  const event_id = await added()
  for (const { status, message } of [await edit(event_id, {}, 'ben'), await cancel(event_id, 'ben')]) {
    expect([status, message]).toEqual([false, 'This belongs to another account.'])
  }
})

test('whoever planned to be there hears of the cancellation, by push and by mail', async () => {
  const event_id = await added({ new_participate_user: invited(amara), co_organiger_email: people.marta.user_id })
  await backend.post(EVENT_APIS.GOING_IN_EVENT, { ...backend.signIn('ben'), event_id, going: '1' })
  await cancel(event_id)
  // The second cancellation finds the event neither approved nor pending and stops there, so
  // everybody below is told once.
  await cancel(event_id)

  expect(await read(event_id, 'ben')).toMatchObject({ event_status: '2', cancel_reason: 'Too much rain.' })
  const body = 'This event has been cancelled. Too much rain.'
  // Amara's newest push is the cancellation; the older one is her invitation. Ben and Marta have
  // only this one.
  expect([pushesTo('amara')[0], ...pushesTo('ben'), ...pushesTo('marta')]).toMatchObject([{ body }, { body }, { body }])
  const mails = backend.outbox.list().flatMap(({ mail }) => (mail?.text === body ? mail.to : []))
  expect(mails.sort()).toEqual([emailOf('amara'), emailOf('ben'), emailOf('marta')])
})

const onDay = (days: number, [start, end] = ['19:30:00', '22:00:00']) => {
  const date = fromNow(days * day).slice(0, 10)
  const [start_time, end_time] = [`${date} ${start}`, `${date} ${end}`]
  return { start_date: start_time, start_time, end_date: end_time, end_time }
}
const inPerson = { type: '2', venue: venue('07040') }
/**
 * Changes single parts of the in-person venue and keeps the rest.
 */
const at = (place: object) => ({ type: '2', venue: JSON.stringify({ ...JSON.parse(inPerson.venue), ...place }) })
const [newTime, newPlace] = [/^This event has moved to \w+day, .* PM [EC][DS]T\.$/, /^Where this event takes place/]

// A row without a pattern expects silence. 18:30 in Chicago is 19:30 in New York, so that moment
// stays the same, and 19:30:12 falls in the same minute as 19:30:00. The reworded address comes
// down to the same set of words, since a town written twice counts once and the venue's name isn't
// compared.
test.each<[string, Fields, Fields, RegExp?]>([
  ['another day', {}, onDay(31), newTime],
  ['a later end', {}, onDay(30, ['19:30:00', '23:00:00']), newTime],
  ['another zone', {}, { timezone: 'America/Chicago' }, newTime],
  ['the same moment in another zone', {}, { ...onDay(30, ['18:30:00', '21:00:00']), timezone: 'America/Chicago' }],
  ['seconds', {}, onDay(30, ['19:30:12', '22:00:12'])],
  ['another link', {}, { link: 'https://meet.example.com/2' }, newPlace],
  ['the same link in short', { link: 'https://www.example.com' }, { link: 'www.example.com' }],
  ['an address in place of a link', {}, inPerson, newPlace],
  ['another house', inPerson, at({ address: '33 Baker Street' }), newPlace],
  ['a place at last', at({ TBD: '1', address: '' }), inPerson, newPlace],
  ['the same address in other words', at({ venue_name: 'Court' }), at({ address: '31 baker st., Maplewood' })],
  ['another name, text and price', {}, { event_name: 'Walk', description: 'Bring tea.', cost_per_person: '5' }],
  ['another day when it is over', onDay(-9), onDay(-8)],
])('an edit brings %s, and guests hear of it if they have to plan anew', async (_, before, after, body) => {
  const event_id = await added({ ...before, new_participate_user: invited(amara) })
  backend.db.update('event', { event_id }, { rsvps_require_guest_approval: '1' })
  await backend.post(EVENT_APIS.GOING_IN_EVENT, { ...backend.signIn('ben'), event_id, going: '1' })
  const heard = () => pushesTo('ben').filter(({ data }) => data.id === event_id)
  const edited = {
    ...before,
    ...after,
    new_participate_user: invited(amara, { name: 'Marta', email: emailOf('marta') }),
  }
  // The second, identical edit finds the times and place already saved, so it must not tell
  // anybody again.
  for (let time = 0; time < 2; time++) expect(await edit(event_id, edited)).toMatchObject({ status: true })

  expect(heard()).toEqual(body ? [expect.objectContaining({ body: expect.stringMatching(body) as string })] : [])
  // Amara has her invitation and, if something moved, one push about that. Marta is first named by
  // this edit and gets the invitation alone.
  expect([pushesTo('amara').length, pushesTo('marta').length]).toEqual([body ? 2 : 1, 1])
})

test('nobody hears that a cancelled event has moved', async () => {
  const event_id = await added({ new_participate_user: invited(amara) })
  await cancel(event_id)
  await edit(event_id, onDay(31))
  // Her invitation and the cancellation, and nothing about the new day.
  expect(pushesTo('amara')).toHaveLength(2)
})

test('what was never approved shows to nobody once it is cancelled, and an edit changes nothing of that', async () => {
  const event_id = await added()
  // Takes the approval back behind the server's back, so that the cancellation meets an event that
  // isn't approved.
  backend.db.update('event', { event_id }, { state: '0' })
  // With no reason given, the server writes one of its own for such an event. That text is what
  // keeps the edit below from sending it to review again.
  await cancel(event_id, 'theo', '')
  await edit(event_id)
  expect([(await read(event_id))?.event_status, await read(event_id, 'ben')]).toEqual(['2', []])
})

test('an address tells no more of its account than the id', async () => {
  const ask = async (email: string) => {
    // The address has to be encoded, or the plus sign in the second one would be read as a space.
    const address = new URL(`/api/v3_0${EVENT_APIS.CHECKEMAIL}?email=${encodeURIComponent(email)}`, backend.address)
    return (await (await fetch(address)).json()) as object
  }
  expect(await ask(amara.email)).toMatchObject({ status: true, data: { id: people.amara.user_id } })
  expect(await ask('nobody+1@vicinora.example')).toMatchObject({ status: false, data: [] })
})
