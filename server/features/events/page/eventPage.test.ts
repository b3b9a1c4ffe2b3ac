/*
 * Tests the event page through the endpoints the app calls, from answers and approval to views,
 * invitations, performer codes and the console's clock. Each test starts its own backend, signs
 * demo people in and posts as them. Where a request can't produce the state that is needed, the
 * test writes to the database directly. The expected counts and names rest on the demo data, so
 * changing those events or people can break tests here.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { EVENT_APIS } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../../../testing'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { communities } from '../../communities/demoCommunities'
import { setShares } from '../../sharing/shares'
import { idOfEvent } from '../demo/demoEvents'
import { hashOfCode } from '../performerCode'
import { eventClockActions } from './eventClock'

let server: TestBackend
// The void keeps the hook from returning the backend, since Vitest treats a function returned from
// beforeEach as a clean-up.
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

const bowl = 'Throw your first bowl'

/**
 * Returns the whole answer, refusals included, so a test can look at status and message. The extra
 * fields are spread last and would win over the sign-in and the event's id.
 */
const as = <Path extends string>(
  who: Neighbour,
  path: Path,
  event: string,
  fields: Parameters<TestBackend['post']>[1] = {},
) => server.post(path, { ...server.signIn(who), event_id: idOfEvent(event), ...fields })

/**
 * For requests that are expected to succeed. Where a refusal is expected, the tests call `as`
 * directly, because there is no record to return.
 */
const details = async (who: Neighbour, event: string) => (await as(who, EVENT_APIS.GET_EVENT_DETAILS, event)).data!

/**
 * An answer that isn't given is sent as an empty string, so answers() sends both questions blank.
 */
const answers = (...given: string[]) =>
  JSON.stringify([
    { question: 'Have you worked with clay before?', answer: given[0] ?? '' },
    { question: 'Is there anything we should know, such as an allergy?', answer: given[1] ?? '' },
  ])

/**
 * Sends guest_approval as '1' every time. The endpoint declares that field unread, and the tests
 * below show that a guest can't approve themselves with it: Ben still ends up with '0'.
 */
const join = (who: Neighbour, event: string, guest_user = 0, user_questionnaire = '', going = '1') =>
  as(who, EVENT_APIS.GOING_IN_EVENT, event, { going, guest_user, user_questionnaire, guest_approval: '1' })

/**
 * Gives the texts in the order of the outbox, so comparing the whole list also shows that nothing
 * was sent twice.
 */
const pushesTo = (who: Neighbour) =>
  server.outbox.list().flatMap(({ push, recipient }) => (recipient === people[who].user_id ? [push?.payload.body] : []))

/**
 * Finds the action by its exact label; renaming one in eventClock.ts makes this throw.
 */
const press = (label: string, event: string) =>
  eventClockActions.find((action) => action.label === label)!.run(server, idOfEvent(event))

test('a guest joins, changes with how many, leaves and comes back', async () => {
  const jazz = 'Courtyard jazz night'
  const before = await details('amara', jazz)
  // Measured against the count at the start, so the test doesn't depend on how many demo guests
  // there are.
  const places = async () => Number((await details('amara', jazz)).total_going_user) - Number(before.total_going_user)

  expect(await join('amara', jazz, 2)).toMatchObject({ status: true })
  // Amara and her two guests take three places.
  expect(await places()).toBe(3)
  await join('amara', jazz, 1)
  expect(await details('amara', jazz)).toMatchObject({ is_going: '1', guest_user: '1', guest_approval_status: '1' })
  expect(await places()).toBe(2)
  // Two requests, but one message: changing the number of guests doesn't tell the host again.
  expect(pushesTo('samuel')).toEqual(['Amara Reyes is going.'])

  await join('amara', jazz, 1, '', '0')
  expect(await details('amara', jazz)).toMatchObject({ is_going: '0', guest_user: '0' })
  const { data: absent } = await as('amara', EVENT_APIS.EVENT_NOT_GOING_USERS_LIST, jazz)
  expect(absent?.map(({ first_name }) => first_name)).toContain('Amara Reyes')
})

test('whoever comes sees the event until they take that back, also when they have left its community', async () => {
  const kiln = 'We open the kiln'
  await join('amara', kiln)
  // From here on, nothing but her own answer keeps the event open to Amara: the same request is
  // refused as soon as she takes it back.
  setShares(server.db, { kind: 'event', id: idOfEvent(kiln) }, [communities.jazz.id], true)
  expect(await details('amara', kiln)).toMatchObject({ is_going: '1' })
  expect(await join('amara', kiln, 0, '', '0')).toMatchObject({ status: true })
  expect(await as('amara', EVENT_APIS.GET_EVENT_DETAILS, kiln)).toMatchObject({ status: false })
})

test('who has to wait is decided by the event, and then by its host for good', async () => {
  // A space doesn't count as an answer to a required question.
  expect(await join('ben', bowl, 0, answers(' '))).toMatchObject({ message: 'Please fill all required fields!' })
  await join('ben', bowl, 0, answers('Never', 'Nuts'))
  expect(await details('ben', bowl)).toMatchObject({ is_going: '1', guest_approval_status: '0' })

  // With type '1' the list holds those who still wait for the host, and is for the host alone.
  const { data: waiting } = await as('theo', EVENT_APIS.EVENT_GOING_USERS_LIST, bowl, { type: '1' })
  const ben = waiting!.find(({ first_name }) => first_name === 'Ben Okafor')!
  expect(JSON.parse(ben.user_questionnaire)).toEqual([
    { question: 'Have you worked with clay before?', answer: 'Never', user_name: 'Ben Okafor' },
    { question: 'Is there anything we should know, such as an allergy?', answer: 'Nuts', user_name: 'Ben Okafor' },
  ])
  const decide = (guest_approval: string) =>
    as('theo', EVENT_APIS.CHANGE_GUEST_STATUS, bowl, { id: ben.id, guest_approval })

  // The second, identical decision changes nothing, which is why Ben hears of it once.
  await decide('1')
  await decide('1')
  expect(pushesTo('ben')).toEqual(['Your RSVP has been approved.'])
  // Blank answers pass this time, because Ben is already coming: the request changes his number of
  // guests and leaves his first answers as they were.
  await join('ben', bowl, 1, answers())
  const { data: answered } = await as('theo', EVENT_APIS.QUESTION_LIST, bowl)
  expect(answered!.find(({ id }) => id === ben.id)?.user_questionnaire).toContain('Never')
  expect(await details('ben', bowl)).toMatchObject({ guest_user: '1', guest_approval_status: '1' })

  // Whoever is turned away frees the places, and doesn't get round it by leaving and coming back.
  const before = Number((await details('ben', bowl)).total_going_user)
  // Turning Ben away after he was approved frees two places, his own and his guest's.
  await decide('2')
  expect(await details('ben', bowl)).toMatchObject({ is_going: '1', total_going_user: `${before - 2}` })
  // Remembered before Ben leaves and returns, to show that neither step sends the host anything
  // new.
  const told = pushesTo('theo')
  await join('ben', bowl, 0, '', '0')
  await join('ben', bowl, 0, answers('Yes'))
  expect(await details('ben', bowl)).toMatchObject({ is_going: '1', guest_approval_status: '2' })
  expect(pushesTo('theo')).toEqual(told)
  // Unlike a guest who may come, one who was turned away loses sight of the event when its shares
  // no longer reach him.
  setShares(server.db, { kind: 'event', id: idOfEvent(bowl) }, [communities.jazz.id], true)
  expect(await as('ben', EVENT_APIS.GET_EVENT_DETAILS, bowl)).toMatchObject({ status: false })
})

test('a host who approves guests tells the place only to those, and to whoever hosts or performs', async () => {
  const event_id = idOfEvent(bowl)
  // Parses the venue, so that it can be compared field by field. An empty venue is passed on as it
  // is, since JSON.parse would throw on it.
  const place = async (who: Neighbour) => {
    const { link, venue } = await details(who, bowl)
    return [link, venue && JSON.parse(venue)]
  }
  const [, whole] = await place('theo')
  // What is left for those who may not know the place: the town, without the street address.
  const town = { zipcode: '07040', city: 'Maplewood', state: 'NJ' }
  expect(whole).toMatchObject({ ...town, address: '27 Oak Road' })

  // Written straight to the tables, because this test is about what hosts and performers see and
  // not about how they became that.
  server.db.insert('event_host', { event_id, user_id: people.lucia.user_id })
  const performer = { event_id, user_id: people.jonas.user_id, name: 'Jonas', email: 'j', created_at: new Date() }
  server.db.insert('event_performer', { participate_id: server.db.newId(), ...performer })
  // Grace is approved, Walter waits, Eli was turned away, and Ben has never answered.
  for (const who of ['lucia', 'jonas', 'grace'] as const) expect(await place(who), who).toEqual(['', whole])
  for (const who of ['walter', 'eli', 'ben'] as const) expect(await place(who), who).toEqual(['', town])
  // Taking back an approved answer also takes back the address.
  await join('grace', bowl, 0, '', '0')
  expect(await place('grace')).toEqual(['', town])

  // The same rule holds for an event that has a link in place of a venue: Hannah gets the link,
  // and Ben gets an empty string.
  server.db.update('event', { event_id }, { type: '1', link: 'https://meet.example', venue: '' })
  expect([await place('hannah'), await place('ben')]).toEqual([
    ['https://meet.example', ''],
    ['', ''],
  ])
})

test('of two people who race for the last place, one gets it, and can confirm it again', async () => {
  const wheel = 'True your own wheel'
  const racing = ['amara', 'ben'] as const
  // Both requests are sent before either is answered. The messages come back in the order of
  // `racing`, whoever won, so two rounds can be compared.
  const race = async () => (await Promise.all(racing.map((who) => join(who, wheel)))).map(({ message }) => message)
  const messages = await race()
  expect(messages.filter((message) => message === 'Event full and no empty spots available')).toHaveLength(1)
  // The winner already holds a place and is not counted a second time, so confirming works
  // although the event is now full. The other is refused again.
  expect(await race()).toEqual(messages)
  expect(await details('amara', wheel)).toMatchObject({ total_going: '5', total_going_user: '5' })
})

// Each row gives the state, the person, the event, the number of guests and the expected message.
// In the second, Amara and two guests need three places where one is left, although she could come
// alone.
test.each<[string, Neighbour, string, number, string]>([
  ['full', 'amara', 'Supper at the long table', 0, 'Event full and no empty spots available'],
  ['almost full', 'amara', 'True your own wheel', 2, 'Event almost full. Only 1 spots available'],
  ['locked', 'amara', 'Barn raising weekend', 0, 'You cannot enter the event as it started more than 2 hours ago.'],
  ['cancelled', 'amara', 'Night ride round the reservoir', 0, 'This event has been canceled.'],
  ['one’s own', 'samuel', 'Courtyard jazz night', 0, 'You are the host of this event.'],
])('an event that is %s takes nobody', async (_, who, event, guests, message) => {
  expect(await join(who, event, guests)).toMatchObject({ status: false, message })
})

test('a stranger with the ids reads and decides nothing', async () => {
  const { data: waiting } = await as('theo', EVENT_APIS.EVENT_GOING_USERS_LIST, bowl, { type: '1' })
  const [guest] = waiting!
  const refused = { status: false, message: 'This belongs to another account.' }
  expect(await as('ben', EVENT_APIS.EVENT_GOING_USERS_LIST, bowl, { type: '1' })).toMatchObject(refused)
  expect(await as('ben', EVENT_APIS.QUESTION_LIST, bowl)).toMatchObject(refused)
  // The guest's id is a real one that belongs to this event, so the refusal comes from who is
  // asking and not from a wrong id.
  const approval = { id: guest!.id, guest_approval: '1' }
  expect(await as('ben', EVENT_APIS.CHANGE_GUEST_STATUS, bowl, approval)).toMatchObject(refused)
  // Nor does the host of another event decide about this one's guests.
  expect(await as('oliver', EVENT_APIS.CHANGE_GUEST_STATUS, 'True your own wheel', approval)).toMatchObject({
    message: 'This guest is no longer coming.',
  })

  // Ben may read the list of who is coming, but the answers in it are emptied for him.
  const { data: going } = await as('ben', EVENT_APIS.EVENT_GOING_USERS_LIST, bowl)
  expect(going!.map(({ user_questionnaire }) => user_questionnaire).join('')).toBe('')
  // Searching the whole record as text finds an email address or the code's hash in whichever
  // field it might turn up.
  const record = JSON.stringify(await details('ben', bowl))
  expect(record).not.toContain('@')
  expect(record).not.toContain('code_hash')
})

test('a host who hides the guest list keeps it to themselves', async () => {
  // With this setting at '0' others get an empty list and not a refusal, while the host still
  // counts five.
  server.db.update('event', { event_id: idOfEvent(bowl) }, { require_guest_approval: '0' })
  const count = async (who: Neighbour) => (await as(who, EVENT_APIS.EVENT_GOING_USERS_LIST, bowl)).data?.length
  expect([await count('ben'), await count('theo')]).toEqual([0, 5])
})

test('a view counts once for each person, and only the host is told whose', async () => {
  // Looking twice must add one viewer, not two.
  const look = () => as('ben', EVENT_APIS.VIEWED_EVENT, bowl, { viewed: '1' })
  const viewers = async (who: Neighbour) => (await as(who, EVENT_APIS.EVENT_VIEWED_USERS_LIST, bowl)).data!
  const before = await viewers('theo')
  await look()
  await look()
  expect(await viewers('theo')).toHaveLength(before.length + 1)
  // The list is in the order of the views, so the newest viewer comes last.
  expect((await viewers('theo')).at(-1)).toMatchObject({ first_name: 'Ben Okafor' })
  // Others get an entry for each viewer with nothing but an id. toEqual would fail if a name or
  // profile came along.
  expect((await viewers('ben')).at(-1)).toEqual({ id: expect.any(String) })
})

test('an invitation is accepted, with a note, by nobody but the one invited', async () => {
  const porch = 'Poems on the porch'
  const { participate, is_invitation } = await details('amara', porch)
  expect(is_invitation).toBe('1')
  const answer = { participate_id: participate.participate_id, accept_note: 'At eight, with a drum.' }
  // Ben sends Amara's real participate_id. It doesn't help him, because the row must also belong
  // to the caller.
  expect(await as('ben', EVENT_APIS.ACCEPTINVITATION, porch, answer)).toMatchObject({
    status: false,
    message: 'You are no longer among the performers.',
  })
  // Turning down answers without an error even when nothing matches, so what proves that Ben
  // removed nothing is that Amara can accept afterwards.
  await as('ben', EVENT_APIS.REMOVEINVITATION, porch, answer)
  await as('amara', EVENT_APIS.ACCEPTINVITATION, porch, answer)
  expect(await details('amara', porch)).toMatchObject({
    is_participate: '1',
    is_invitation: '0',
    participate_count: '2',
  })
  // Seen by Ben, to show that the accepted performer and the note reach other people too.
  expect((await details('ben', porch)).participate_list).toContainEqual(
    expect.objectContaining({ participate_name: 'Amara Reyes', verified: '1', accept_note: answer.accept_note }),
  )
})

test('an invitation that is turned down is gone, and can be turned down again', async () => {
  const porch = 'Poems on the porch'
  const { participate_id } = (await details('amara', porch)).participate
  const turnDown = () => as('amara', EVENT_APIS.REMOVEINVITATION, porch, { participate_id })
  // The calls run one after the other, so the second finds no invitation any more and still
  // succeeds.
  expect([(await turnDown()).status, (await turnDown()).status]).toEqual([true, true])
  expect(await details('amara', porch)).toMatchObject({ is_invitation: '0', is_participate: '0' })
})

test('the performer code lets in whoever knows it, and can’t be guessed', async () => {
  const event_id = idOfEvent(bowl)
  // The hash is made from the event's id and the code, so it has to be stored for this very event.
  server.db.update('event', { event_id }, { code_hash: hashOfCode(event_id, 'CLAY2345') })
  // The name and email sent here are placeholders that the endpoint doesn't read; the list below
  // shows Ben under his account's name.
  const enter = (who: Neighbour, code: string) =>
    as(who, EVENT_APIS.ADD_PERFORMER, bowl, { code, name: 'X', email: 'x' })

  expect(await enter('ben', 'CLAY2346')).toMatchObject({ message: 'Performer code is incorrect' })
  // Case and surrounding spaces don't matter.
  expect(await enter('ben', ' clay2345')).toMatchObject({ status: true })
  const { data } = await as('theo', EVENT_APIS.PARTICIPANT_LIST, bowl)
  expect(data?.map(({ participate_name }) => participate_name)).toEqual(['Ben Okafor'])

  // Ten wrong codes use up the day's tries, so even the right code is refused after them. Ben's
  // earlier mistake doesn't count against Amara.
  for (let tries = 0; tries < 10; tries++) await enter('amara', `GUESS${tries}`)
  expect(await enter('amara', 'CLAY2345')).toMatchObject({
    message: 'Too many wrong codes. Please try again tomorrow.',
  })
})

test('the console moves an event on its own clock', async () => {
  const farAway = 'A glassblower’s morning, live from Oakland'
  server.db.update('event', { event_id: idOfEvent(farAway) }, { required_approval: '1' })
  expect(await join('ben', farAway)).toMatchObject({ status: true })
  press('Started three hours ago', farAway)
  // Ben could join a moment ago; three hours after the start even a change in his number of guests
  // is refused.
  expect(await join('ben', farAway, 1)).toMatchObject({ status: false })
  press('Ended', farAway)
  // The console action passes local start and end times but not ends_at, so this also checks that
  // the stored moment follows them.
  const hasEnded = 'SELECT 1 FROM event WHERE event_id = ? AND ends_at < ?'
  expect(server.db.get(hasEnded, idOfEvent(farAway), new Date())).toBeDefined()
})
