/*
 * Drives joining, leaving, deciding on requests and founding through the API of a test backend, as
 * the app would. The helpers sign a demo person in for each request, and the results are read back
 * through the community's detail, the outbox of pushes, the charges and, for a new community's id,
 * the database. Most tests walk one person through several states in a row, so the order of their
 * requests matters. The refusals are checked together with their messages, since the app shows
 * different ones for different causes.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { communityApi } from '@/core/api/endpoints'
import type { PushKind } from '@/features/notifications/types'
import { pressInConsole } from '../../console/testing'
import { samplePicture, startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { demoCard } from '../payments/demoCards'
import { communityCategories } from './categories'
import { communities } from './demoCommunities'
import { newerCommunities } from './demoCommunityLife'

/**
 * Started anew before each test, so that memberships, pushes and charges of one test can't be
 * counted in another.
 */
let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

/**
 * They differ in how they take people in: plants lets them in at once, makers asks questions and
 * leaves the decision to theo, and fair is asleep.
 */
const { makers, plants, fair } = communities
type Path = (typeof communityApi)[keyof typeof communityApi]

/**
 * Resolves to the whole answer, with status and message, so refusals can be checked as well. The
 * fields are spread after the session and would win over a session field of the same name.
 */
const ask = <One extends Path>(who: Neighbour, path: One, fields: Parameters<TestBackend['post']>[1]) =>
  backend.post(path, { ...backend.signIn(who), ...fields })

/**
 * The detail depends on who asks: community_join is the standing of that person, not a property of
 * the community.
 */
const detail = async (who: Neighbour, community_id: string) =>
  (await ask(who, communityApi.COMMUNITY_DETIALS, { community_id, page: '1' })).data

/**
 * Later compared as text with what the server has stored, so the order of the keys matters. The
 * stored text is built from the community's own questions; from the request come the answers. The
 * second question isn't required, which is why its empty answer passes.
 */
const answered = JSON.stringify([
  { question: 'What do you make?', required: '1', answer: 'Spoons' },
  { question: 'Where can we see some of it?', required: '0', answer: '' },
])
const join = (who: Neighbour, community_id: string, questionnaire = '') =>
  ask(who, communityApi.JOIN_COMMUNITY, { community_id, status: '1', questionnaire })
/**
 * Uses the same path as join, and status '0' makes the difference. The two quotation marks are
 * themselves JSON, for a text instead of a list, and must not make the request fail.
 */
const leave = (who: Neighbour, community_id: string) =>
  ask(who, communityApi.JOIN_COMMUNITY, { community_id, status: '0', questionnaire: '""' })
/**
 * Status '1' lets the person in and '2' turns them away. It is fixed to makers, so theo is the one
 * who may call it with success.
 */
const decide = (who: Neighbour, name: Neighbour, status: '1' | '2') =>
  ask(who, communityApi.UPDATE_USER_STATUS, {
    community_id: makers.id,
    join_user_id: people[name].user_id,
    status,
  })
/**
 * '0' is a waiting request and '1' a member. '2' stands for a rejection and also for no membership
 * at all, so it can't tell these two apart.
 */
const standing = async (who: Neighbour) => (await detail(who, makers.id))?.community_join

/**
 * The outbox lists the newest entry first, so this must be read before anything else is sent.
 */
const lastPush = () => backend.outbox.list()[0]?.push
const pushTo = (name: Neighbour, type: PushKind) => ({
  user_id: people[name].user_id,
  payload: { data: { type, id: makers.id } },
})

// Six people are in without ben. Joining makes it 7, and leaving deletes his row, which brings it
// back to 6.
test('an open community takes a person at once, and lets them go', async () => {
  await join('ben', plants.id)
  expect(await detail('ben', plants.id)).toMatchObject({ community_join: '1', tot_member_count: '7' })
  await leave('ben', plants.id)
  expect(await detail('ben', plants.id)).toMatchObject({ community_join: '2', tot_member_count: '6' })
})

test('a request with its answers waits for the creator, who can change their mind', async () => {
  // The answer becomes a single space, which doesn't count as filled. The refusal comes before a
  // row is written, so the join after it is still a first request and notifies theo.
  expect(await join('ben', makers.id, answered.replace('Spoons', ' '))).toMatchObject({
    status: false,
    message: 'Please fill all required fields!',
  })
  await join('ben', makers.id, answered)
  expect(await standing('ben')).toBe('0')
  expect(lastPush()).toMatchObject(pushTo('theo', 'COMMUNITY_REQUESTS'))

  // While a request is pending, joining again replaces its answer and adds neither a row nor a
  // push. The last text sent, without the forks, is the one that theo has to find.
  await join('ben', makers.id, answered.replace('Spoons', 'Spoons and forks'))
  await join('ben', makers.id, answered)
  const { data } = await ask('theo', communityApi.REQ_USER_DATA, { community_id: makers.id })
  expect(data?.pending_list[0]).toMatchObject({ first_name: people.ben.first_name, answer: answered, status: '0' })
  await decide('theo', 'ben', '1')
  expect(await standing('ben')).toBe('1')
  expect(lastPush()).toMatchObject(pushTo('ben', 'COMMUNITY_DETAILS'))
  // Ben is a member by now, so the same status that would reject a request ends a membership, and
  // the push words it that way.
  await decide('theo', 'ben', '2')
  expect(await standing('ben')).toBe('2')
  expect(lastPush()?.payload.body).toBe('You are no longer a member.')
})

// The two cases reach the rejection on different paths. With false, ben still has a member row,
// which is updated. With true, his row is already gone and a rejected one is inserted, without a
// push.
test.each([
  ['was turned away', false],
  ['is turned away just after they have left', true],
])('whoever %s waits the next time, even where all others get in', async (_, hasLeft) => {
  await join('ben', plants.id)
  if (hasLeft) await leave('ben', plants.id)
  await ask('ingrid', communityApi.UPDATE_USER_STATUS, {
    community_id: plants.id,
    join_user_id: people.ben.user_id,
    status: '2',
  })
  // Leaving deletes a row in the state 'member' and no other, so the rejection survives it. The
  // join that follows finds it and waits, although plants approves by itself.
  await leave('ben', plants.id)
  await join('ben', plants.id)
  expect(await detail('ben', plants.id)).toMatchObject({ community_join: '0' })
  // The same once more from the pending state: if leaving dropped the request, the rejection would
  // be forgotten with it and this join would let ben in at once.
  await leave('ben', plants.id)
  await join('ben', plants.id)
  expect(await detail('ben', plants.id)).toMatchObject({ community_join: '0' })
})

// Ben has a request of his own here, and even that gives him no right to read the list or approve
// himself.
test('only the creator reads requests and decides on them, and stays a member', async () => {
  await join('ben', makers.id, answered)
  const refused = { status: false, message: 'This belongs to another account.' }
  expect(await ask('ben', communityApi.REQ_USER_DATA, { community_id: makers.id })).toMatchObject(refused)
  expect(await decide('ben', 'ben', '1')).toMatchObject(refused)
  expect(await ask('ben', communityApi.INACTIVE_COMMUNITY, { community_id: makers.id, status: '0' })).toMatchObject(
    refused,
  )
  // The creator can neither leave nor be turned away, not even by their own decision, so a
  // community keeps its creator as a member.
  expect(await leave('theo', makers.id)).toMatchObject({ status: false })
  expect(await decide('theo', 'theo', '2')).toMatchObject({ status: false })
  expect(await standing('theo')).toBe('1')
})

test('a community that sleeps opens for its members only, and takes nobody in', async () => {
  // Amara is a member and can still open it; status '0' is the sleeping state.
  expect(await detail('amara', fair.id)).toMatchObject({ status: '0' })
  expect(await join('ben', fair.id)).toMatchObject({ status: false })
  expect(await ask('ben', communityApi.COMMUNITY_MEMBER, { community_id: fair.id })).toMatchObject({ status: false })
})

/**
 * A form that passes as it stands, so a test names just the field it is about. The changes are
 * spread last and can also add fields, such as the community_id of an edit or a payment.
 */
const form = (changes: Record<string, string | File> = {}) => ({
  category_id: communityCategories.garden.category_id,
  group_name: 'Balcony Tomatoes',
  description: '<div>Small pots, big hopes.</div>',
  location: JSON.stringify([
    {
      country_id: 'US',
      country_name: 'United States',
      selectedOption: 'city',
      states: [],
      cities: [
        { city_id: 'Maplewood, NJ', city_name: 'Maplewood, NJ' },
        { city_id: 'Springfield, NJ', city_name: 'Springfield, NJ' },
      ],
    },
  ]),
  questionnaire: JSON.stringify([{ question: 'How sunny is it?', required: '1' }]),
  status: '1',
  is_questionnaire: '1',
  auto_approve: '1',
  tag: '["tomatoes"]',
  image: samplePicture(),
  ...changes,
})

/** The newest community of somebody: the answer doesn't name it. */
const founded = (who: Neighbour) =>
  backend.db.get<{ id: string }>(
    'SELECT community_id AS id FROM community WHERE create_by = ? ORDER BY rowid DESC',
    people[who].user_id,
  )!.id

test('a community keeps all that its form says, and an edit without a change changes nothing', async () => {
  await ask('amara', communityApi.COMMUNITY_ADD, form())
  const community_id = founded('amara')
  const before = await detail('amara', community_id)
  // The lists are sent as JSON texts and come back parsed. The founder is a member at once, by the
  // row that is inserted along with the community.
  expect(before).toMatchObject({
    group_name: 'Balcony Tomatoes',
    tag: ['tomatoes'],
    community_join: '1',
    location: JSON.parse(form().location),
    questionnaire: [{ question: 'How sunny is it?', required: '1' }],
  })
  // The form brings its picture again, which is stored as a new upload, so the image is the one
  // field that may differ afterwards.
  await ask('amara', communityApi.COMMUNITY_EDIT, form({ community_id }))
  expect(await detail('amara', community_id)).toEqual({ ...before, image: expect.any(String) })
  expect(await ask('ben', communityApi.COMMUNITY_EDIT, form({ community_id }))).toMatchObject({
    message: 'This belongs to another account.',
  })
})

// Each row breaks one field of a valid form. Atlantis has the right shape and fails later, when
// its id is looked up among the known cities.
test.each<[string, Record<string, string>, string]>([
  ['no name', { group_name: '' }, 'Please enter community name.'],
  ['an unknown category', { category_id: '99' }, 'Please select category.'],
  ['no place', { location: '' }, 'Please enter location.'],
  [
    'a place that doesn’t exist',
    {
      location:
        '[{"country_id":"US","selectedOption":"city","states":[],"cities":[{"city_id":"Atlantis, NJ","city_name":""}]}]',
    },
    'Please choose the location again.',
  ],
  ['a blank question', { questionnaire: '[{"question":" ","required":"0"}]' }, 'All question fields must be filled.'],
])('refuses a community with %s', async (_, changes, message) => {
  expect(await ask('amara', communityApi.COMMUNITY_ADD, form(changes))).toMatchObject({ status: false, message })
})

test('a paid category is paid for once, and never by a member', async () => {
  const paid = { category_id: communityCategories.trade.category_id }
  // Without a card the paid category is refused, and no community may remain from the attempt.
  expect(await ask('amara', communityApi.COMMUNITY_ADD, form(paid))).toMatchObject({ status: false })

  const strip_token = demoCard(backend.db)
  // Both requests below carry the same attempt_id. The second is taken for a repetition and edits
  // the community of the first, so founded still finds the same id.
  const payment = { strip_token, payment_card_type: 'new', pay_amount: '4.99', attempt_id: 'one' }
  await ask('amara', communityApi.COMMUNITY_ADD, form({ ...paid, ...payment }))
  const community_id = founded('amara')
  await ask('amara', communityApi.COMMUNITY_ADD, form({ ...paid, ...payment }))
  expect(founded('amara')).toBe(community_id)
  // The edit hands on the paid_id of the community, so its category isn't charged again. One
  // charge of 499 cents, from 4.99, is left after three requests.
  await ask('amara', communityApi.COMMUNITY_EDIT, form({ ...paid, community_id }))
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: 499 }])
  expect(await detail('amara', community_id)).toMatchObject({ paidDetails: { id: expect.any(String) } })
  expect(await detail('ben', community_id)).not.toHaveProperty('paidDetails')

  // Theo sends neither card nor amount for the same category, and no charge may appear for him.
  await ask('theo', communityApi.COMMUNITY_ADD, form(paid))
  expect(backend.chargesOf('theo')).toEqual([])
})

test('nobody founds more communities than they may', async () => {
  // The limit is five for each creator. The next request is refused before anything is written, so
  // the count reported below is still 5.
  for (let count = 0; count < 5; count++) await ask('ben', communityApi.COMMUNITY_ADD, form())
  expect(await ask('ben', communityApi.COMMUNITY_ADD, form())).toMatchObject({
    status: false,
    message: 'You can not create another community.',
  })
  expect((await ask('ben', communityApi.GET_COMMUNITY_SETTING, {})).data).toMatchObject({ create_total_community: '5' })
})

test('the console decides for a founder without a login, and forbids a person to found communities', async () => {
  const { parents } = newerCommunities
  // The console takes the id of the community and that of the person, parted by a space. Priya's
  // request is decided without a session of the creator.
  await pressInConsole(backend, 'Approve a request to join', `${parents.id} ${people.priya.user_id}`)
  expect(await detail('priya', parents.id)).toMatchObject({ community_join: '1' })

  await pressInConsole(backend, 'Forbid a person to create communities', people.ben.user_id)
  // A barred person is told so in the settings and is also refused when they send the form
  // regardless.
  expect((await ask('ben', communityApi.GET_COMMUNITY_SETTING, {})).data).toMatchObject({ is_community: '0' })
  expect(await ask('ben', communityApi.COMMUNITY_ADD, form())).toMatchObject({ status: false })
  await pressInConsole(backend, 'Let a person create communities again', people.ben.user_id)
  expect(await ask('ben', communityApi.COMMUNITY_ADD, form())).toMatchObject({ status: true })
})

test('the rules come as the texts that the app takes apart', async () => {
  const { data } = await ask('ben', communityApi.GET_COMMUNITY_RULES, { community_id: newerCommunities.books.id })
  // JSON within JSON: the data is a text that holds a list, and the rules of its first entry are
  // again a text to be parsed.
  const [first] = JSON.parse(data!) as { rules: string }[]
  expect(JSON.parse(first!.rules)).toContainEqual({ title: 'Be kind', description: expect.any(String) })
})
