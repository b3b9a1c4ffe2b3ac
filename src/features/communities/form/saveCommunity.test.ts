import { beforeEach, expect, test } from 'vitest'
import { communityApi } from '@/core/api/endpoints'
import type { PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { people, type Neighbour } from '../../../../server/features/accounts/demoPeople'
import { communityCategories } from '../../../../server/features/communities/categories'
import { communities } from '../../../../server/features/communities/demoCommunities'
import { demoCard } from '../../../../server/features/payments/demoCards'
import { changeCommunity, emptyCommunity } from '../communityFormSlice'
import { readCommunityDetails } from '../readCommunityDetails'
import { getMyCommunityList } from '../requests'
import { communityRules } from '../rules/communityRules'
import type { CommunityDetailRecord, CommunityDraft } from '../types'
import { askForOwn } from './askForOwn'
import { draftOf } from './draftOf'
import { saveCommunity } from './saveCommunity'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const { garden, trade } = communityCategories
const pictureAt = (name: string) => `${app.backend.address}/uploads/products/${name}`

const write = (changes: Partial<CommunityDraft> = {}) =>
  app.dispatch(
    changeCommunity({
      ...emptyCommunity,
      category: garden.category_id,
      groupName: 'Balcony Tomatoes',
      image: { uri: pictureAt('amphora.webp'), video: false },
      zipCode: [
        { country_id: 'US', country_name: 'United States', states: [], cities: [], selectedOption: 'all' as const },
      ],
      ...changes,
    }),
  )
const card = (number?: string): PaymentMeans => ({
  kind: 'new',
  card: { id: demoCard(app.backend.db, number), brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 },
  holder: 'Amara',
  remember: false,
})

const lastSent = () => app.requests.at(-1)?.fields
const foundedBy = (name: Neighbour) =>
  app.backend.db.all<{ community_id: string; group_name: string }>(
    'SELECT * FROM community WHERE create_by = ? ORDER BY community_id',
    people[name].user_id,
  )
const charges = (name: 'amara' | 'theo') => app.backend.chargesOf(name).map(({ amount }) => amount)

/** A community as it is kept, with the content of its picture. How its description is written may change. */
async function stored(community_id: string) {
  const row = app.backend.db.get<{ image: string; description: string }>(
    'SELECT * FROM community WHERE community_id = ?',
    community_id,
  )!
  const image = await (await fetch(new URL(`/uploads/${row.image}`, app.backend.address))).text()
  return { ...row, image, description: row.description.replace(/<\/?(div|p)>/g, '') }
}

test('each community is as it was after an edit that changes nothing', async () => {
  for (const name of Object.keys(people) as Neighbour[]) {
    const own = foundedBy(name)
    if (own.length) await app.logIn(name)
    for (const { community_id, group_name } of own) {
      const before = await stored(community_id)
      const draft = draftOf((await app.dispatch(askForOwn(community_id))).data!)
      expect(firstFailing(communityRules(draft)), group_name).toBeUndefined()
      // The browser completes such an address by itself.
      const image = draft.image && { ...draft.image, uri: app.backend.address + draft.image.uri }
      app.dispatch(changeCommunity({ ...draft, image }))
      const category = Object.values(communityCategories).find(({ category_id }) => category_id === draft.category)!
      expect(await app.dispatch(saveCommunity(category)), group_name).toMatchObject({ ok: true })
      expect(await stored(community_id)).toEqual(before)
    }
  }
})

test('an edit keeps the states of a community whose empty list of cities has arrived as a text', () => {
  const scope = { country_id: 'US', country_name: 'United States', selectedOption: 'state' }
  const states = [{ state_id: '31', state_name: 'New Jersey' }]
  const sent = { location: [{ ...scope, states, cities: '' }] } as unknown as CommunityDetailRecord
  expect(draftOf(readCommunityDetails(sent)).zipCode).toEqual([{ ...scope, states, cities: [] }])
})

test('an edit keeps switches that have arrived as numbers', () => {
  const sent = { status: 1, auto_approve: 1, is_questionnaire: 1 } as unknown as CommunityDetailRecord
  const kept = { group: '1', auto_approve: true, questionnaire_enable: true }
  expect(draftOf(readCommunityDetails(sent))).toMatchObject(kept)
})

test('a draft travels under the server’s names, and a free category sends no payment', async () => {
  const { email } = await app.logIn('amara')
  write({
    description: '<div>See "www.pots.example"</div>',
    tagArray: ['tomatoes', 'pots'],
    questionnaire: [{ question: 'How sunny is it?', required: '1' }],
    questionnaire_enable: true,
  })
  expect(await app.dispatch(saveCommunity(garden))).toMatchObject({ ok: true })
  expect(lastSent()).toEqual({
    user_id: people.amara.user_id,
    access_token: expect.any(String),
    category_id: garden.category_id,
    group_name: 'Balcony Tomatoes',
    description: expect.stringContaining('See &quot;<a href="https://www.pots.example'),
    location: '[{"country_id":"US","country_name":"United States","states":[],"cities":[],"selectedOption":"all"}]',
    city_id: '',
    state_id: '',
    questionnaire: '[{"question":"How sunny is it?","required":"1"}]',
    status: '1',
    is_questionnaire: '1',
    auto_approve: '0',
    tag: '["tomatoes","pots"]',
    image: expect.anything(),
    is_subscription: '0',
    email,
    attempt_id: expect.any(String),
    digest: expect.any(String),
  })

  write()
  await app.dispatch(saveCommunity(garden))
  expect(lastSent()).toMatchObject({ description: '<div></div>', questionnaire: '', tag: '', is_questionnaire: '0' })
})

test('a fee whose answer was lost is not paid for the next draft without a question', async () => {
  await app.logIn('amara')
  write({ category: trade.category_id })
  app.loseNext(communityApi.COMMUNITY_ADD)
  await app.dispatch(saveCommunity(trade, card()))

  const dispatch = app.dispatchFrom('another')
  write({ category: trade.category_id, groupName: 'Window Tomatoes' })
  expect(await dispatch(saveCommunity(trade, card()))).toMatchObject({ ok: false })
  expect(app.questions).toEqual(['Your community “Balcony Tomatoes” has been created. Do you want this one as well?'])
  expect(foundedBy('amara')).toHaveLength(1)
  app.loseNext(communityApi.COMMUNITY_ADD)
  await dispatch(saveCommunity(trade, card()))

  // Whoever has seen it in their list needs no question.
  await getMyCommunityList()
  write({ category: trade.category_id, groupName: 'Roof Tomatoes' })
  expect(await app.dispatchFrom('a third')(saveCommunity(trade, card()))).toMatchObject({ ok: true })
  expect([charges('amara'), app.questions.length]).toEqual([[499, 499, 499], 1])
})

test('in a paid category there is one community and one charge, whatever is declined or lost on the way', async () => {
  await app.logIn('amara')
  write({ category: trade.category_id })
  expect(await app.dispatch(saveCommunity(trade, card('4000000000000002')))).toMatchObject({ ok: false })
  expect([foundedBy('amara'), charges('amara')]).toEqual([[], []])

  app.loseNext(communityApi.COMMUNITY_ADD)
  expect(await app.dispatch(saveCommunity(trade, card()))).toMatchObject({ ok: false })
  // What is changed after that isn't lost either.
  app.dispatch(changeCommunity({ groupName: 'Window Tomatoes' }))
  expect(await app.dispatch(saveCommunity(trade, card()))).toMatchObject({ ok: true })
  expect(foundedBy('amara')).toMatchObject([{ group_name: 'Window Tomatoes' }])
  expect(charges('amara')).toEqual([499])

  const { data } = await app.dispatch(askForOwn(foundedBy('amara')[0]!.community_id))
  app.dispatch(changeCommunity({ ...draftOf(data!), image: { uri: pictureAt('amphora.webp'), video: false } }))
  expect(await app.dispatch(saveCommunity(trade))).toMatchObject({ ok: true })
  expect(lastSent()).not.toHaveProperty('strip_token')
  expect(charges('amara')).toEqual([499])
})

test('a member names the saved card and never pays, until the membership is over', async () => {
  const { user_id, payment_method_id } = await app.logIn('theo')
  write({ category: trade.category_id })
  expect(await app.dispatch(saveCommunity(trade))).toMatchObject({ ok: true })
  expect(lastSent()).toMatchObject({
    paid_category: '1',
    pay_amount: '4.99',
    strip_token: payment_method_id,
    payment_card_type: 'old',
    payment_method: '1',
  })

  app.backend.db.update('user', { user_id }, { is_subscription: '0' })
  app.dispatch(changeCommunity(emptyCommunity))
  write({ category: trade.category_id })
  expect(await app.dispatch(saveCommunity(trade))).toMatchObject({ ok: false })
  expect(app.toasts.at(-1)).toMatch(/Premium has ended/)
  expect([charges('theo'), app.state().user.userData?.is_subscription]).toEqual([[], '0'])
})

test('an edit in a free category names its payment too, and another’s community can’t be edited', async () => {
  await app.logIn('theo')
  const { data } = await app.dispatch(askForOwn(communities.makers.id))
  app.dispatch(changeCommunity({ ...draftOf(data!), image: { uri: pictureAt('amphora.webp'), video: false } }))
  await app.dispatch(saveCommunity(garden))
  expect(lastSent()).toMatchObject({
    community_id: communities.makers.id,
    paid_category: '0',
    payment_card_type: 'old',
  })

  await app.logIn('amara')
  expect(await app.dispatch(askForOwn(communities.makers.id))).toMatchObject({
    ok: false,
    data: null,
    message: 'This community can’t be edited.',
  })
})

test('what has never arrived becomes a community of its own, although another draft has followed it', async () => {
  await app.logIn('amara')
  write()
  app.intercept(communityApi.COMMUNITY_ADD, () => Promise.reject(new Error('Lost on its way.')))
  await app.dispatch(saveCommunity(garden))
  const first = app.state().communityForm
  write({ groupName: 'Window Tomatoes' })
  await app.dispatch(saveCommunity(garden))
  app.dispatch(changeCommunity(first))
  expect(await app.dispatch(saveCommunity(garden))).toMatchObject({ ok: true })
  expect(foundedBy('amara').map(({ group_name }) => group_name)).toEqual(['Window Tomatoes', 'Balcony Tomatoes'])
})
