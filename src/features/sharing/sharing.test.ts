import { beforeEach, expect, test } from 'vitest'
import { communityApi } from '@/core/api/endpoints'
import { getCustomTabData } from '@/features/boost/ownTab'
import type { PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { communities } from '../../../server/features/communities/demoCommunities'
import { demoCard } from '../../../server/features/payments/demoCards'
import { hiddenListings } from '../../../server/features/sharing/demoHiddenListings'
import { afterRefusal, firstChoice, latestChoice } from './sheet/firstChoice'
import { sendShare } from './sheet/sendShare'
import { choiceForNewItem, type ShareChoice } from './sheet/shareChoice'
import type { ItemToShare } from './types'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})

const { makers, market, gifts, plants, runners, jazz, fair } = communities
const teapot: ItemToShare = { kind: 'product', id: '1001' }
const forMakers: ItemToShare = { kind: 'product', id: hiddenListings.forMakers.product_id }

const shown = async (item = teapot) => (await firstChoice(item)).data!
const stored = async (item = teapot) => (await shown(item)).start
const share = (choice: Partial<ShareChoice>, means?: PaymentMeans, item = teapot) =>
  sendShare(item, { ...choiceForNewItem, ...choice }, means)

const card = (id: string) => ({ id, brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 })
const saved: PaymentMeans = { kind: 'saved', card: card('') }
const toMarket = (price = '3.00') => ({ id: market.id, fee: { name: market.name, price } })
const charges = () => app.backend.chargesOf('theo').map(({ amount }) => amount)
const inTab = () => app.backend.db.all<{ item_id: string }>('SELECT item_id FROM tab_share').map((row) => row.item_id)

test.each<[string, ItemToShare, Partial<ShareChoice>]>([
  ['without shares', teapot, { membersOnly: false, free: [] }],
  ['with shares', forMakers, { membersOnly: true, free: [makers.id] }],
  ['new', { ...teapot, isNew: true }, { membersOnly: true, free: [] }],
])('the first choice of an item: %s', async (_, item, choice) => {
  expect((await shown(item)).now).toMatchObject(choice)
})

test('without the stored shares there is no choice that could wipe them', async () => {
  app.loseNext(communityApi.GET_COMMMUNITY_IDS)
  expect(await firstChoice(forMakers)).toMatchObject({ ok: false, data: null })
})

test('a free share sends its payment fields empty, and replaces the item’s communities', async () => {
  await share({ free: [plants.id], membersOnly: false }, undefined, forMakers)
  expect(app.requests.at(-1)?.fields).toEqual({
    user_id: '101',
    access_token: expect.any(String),
    attempt_id: expect.any(String),
    digest: expect.any(String),
    post_id: forMakers.id,
    community_id: `["${plants.id}"]`,
    type: '4',
    is_selected_community: '0',
    strip_token: '',
    payment_card_type: '',
    pay_amount: '',
    name: '',
    stripe_customer_id: '',
    email: '',
    payment_method: '',
    community_id_paid: '',
  })
  expect(await stored(forMakers)).toMatchObject({ free: [plants.id], membersOnly: false })
})

test('a share leaves alone what another device has changed while its sheet was open', async () => {
  const start = await stored(forMakers)
  await share({ free: [makers.id, plants.id] }, undefined, forMakers)
  const now = { ...start, free: [gifts.id] }
  expect(await latestChoice(forMakers, { start, sent: start, now })).toMatchObject({ free: [gifts.id, plants.id] })
  // What was sent without an answer, and is unticked by now, isn't taken for somebody else's.
  const sent = { ...start, free: [makers.id, plants.id] }
  expect(await latestChoice(forMakers, { start, sent, now: start })).toMatchObject({ free: [makers.id] })
})

test('without a tick, only "Everyone" for an item with shares is sent', async () => {
  expect(await share({ membersOnly: false })).toBeUndefined()
  expect(await share({ hasShares: true }, undefined, forMakers)).toBeUndefined()
  expect(await share({ hasShares: true, membersOnly: false }, undefined, forMakers)).toMatchObject({ ok: true })
  expect(await stored(forMakers)).toMatchObject({ hasShares: false })
})

test('whoever left without an answer hears whether it was the last choice that arrived', async () => {
  const send = async (fields: Record<string, string>) => {
    const attempt = { ...app.backend.signIn('theo'), attempt_id: 'one' }
    return (await app.backend.post(communityApi.SHARE_POST_COMMUNITY, { ...attempt, ...fields })).message
  }
  const choice = { post_id: teapot.id, type: '4', is_selected_community: '1', community_id: `["${makers.id}"]` }
  await send({ ...choice, digest: 'first' })
  expect(await send({ only_asks: 'first' })).toMatch(/^Your choice for “.+” has been saved\.$/)
  expect(await send({ only_asks: 'second' })).toMatch(/your last changes have not been saved\.$/)
})

test('a paid community is charged once, however often the share is repeated or changed', async () => {
  app.loseNext(communityApi.SHARE_POST_COMMUNITY)
  expect(await share({ paid: toMarket() }, saved)).toMatchObject({ failure: 'network' })
  expect(app.requests.at(-1)?.fields).toMatchObject({
    pay_amount: '3.00',
    payment_card_type: 'old',
    payment_method: '1',
    name: 'Theo Lindqvist',
    email: 'theo@vicinora.example',
    community_id_paid: market.id,
  })
  expect(await share({ paid: toMarket(), free: [makers.id] }, saved)).toMatchObject({ ok: true })
  const choice = await stored()
  expect(choice).toEqual({ membersOnly: true, free: [makers.id], paid: { id: market.id }, hasShares: true })
  expect(await share({ ...choice, membersOnly: false })).toMatchObject({ ok: true })
  expect(charges()).toEqual([300])
})

test('a paid share is not taken for the repeat of one whose answer was lost, and that was undone since', async () => {
  app.loseNext(communityApi.SHARE_POST_COMMUNITY)
  await share({ paid: toMarket() }, saved)
  await share({ hasShares: true, membersOnly: false })
  expect(await share({ paid: toMarket() }, saved)).toMatchObject({ ok: true })
  expect(await stored()).toMatchObject({ membersOnly: true, paid: { id: market.id } })
})

const declined = (): PaymentMeans => {
  return { kind: 'new', card: card(demoCard(app.backend.db, '4000000000000002')), holder: 'Theo', remember: false }
}

test.each<[string, Partial<ShareChoice>, (() => PaymentMeans)?]>([
  ['a declined card', { free: [plants.id], paid: toMarket() }, declined],
  ['a price of one’s own', { paid: toMarket('0.50') }, () => saved],
  ['a paid community without payment', { free: [market.id] }],
  ['two paid communities', { free: [gifts.id], paid: toMarket() }, () => saved],
  ['a community that isn’t joined', { free: [jazz.id] }],
  ['one that hasn’t answered the request to join', { free: [runners.id] }],
  ['an inactive one', { free: [fair.id] }],
  ['an unknown one', { free: ['0'] }],
])('%s is refused, and changes nothing', async (_, choice, means) => {
  const before = await stored(forMakers)
  expect(await share(choice, means?.(), forMakers)).toMatchObject({ ok: false, sent: true })
  expect(app.toasts).toHaveLength(1)
  expect([await stored(forMakers), charges()]).toEqual([before, []])
})

test('a refusal names the community that has closed since it was ticked', async () => {
  await share({ free: [makers.id, fair.id] })
  expect(app.toasts).toEqual([`You can’t share into “${fair.name}” at the moment. Please untick it.`])
})

test('the tick of a community that has thrown the sharer out goes with its row', async () => {
  const choice = { ...choiceForNewItem, free: [makers.id, plants.id], paid: toMarket('2.00') }
  app.backend.db.update('membership', { community_id: makers.id, user_id: '101' }, { state: 'rejected' })
  await share(choice, saved)
  expect(app.toasts).toEqual([`You are not a member of “${makers.name}” at the moment.`])
  expect(await afterRefusal(choice)).toEqual({ ...choice, free: [plants.id], paid: toMarket() })
})

test('an item may stay in a community that has gone inactive since', async () => {
  app.backend.db.run("UPDATE community SET status = '0' WHERE community_id = ?", makers.id)
  expect(await share({ free: [makers.id, plants.id] }, undefined, forMakers)).toMatchObject({ ok: true })
})

test('only the owner reads or changes shares, and a hidden item is answered like a missing one', async () => {
  await app.logIn('amara')
  expect((await firstChoice(teapot)).message).toBe('This belongs to another account.')
  expect((await share({ free: [makers.id] }))?.message).toBe('This belongs to another account.')
  await app.logIn('ben')
  expect((await firstChoice(forMakers)).message).toBe((await firstChoice({ kind: 'product', id: '0' })).message)
})

test('the tab alone decides the outcome, beside communities it only shows its message, and twice is once', async () => {
  app.backend.db.run('DELETE FROM tab_share')
  const tabId = (await getCustomTabData()).data?.id
  expect([await share({ tabId }), await share({ tabId })]).toMatchObject([{ ok: true }, { ok: true }])
  expect([inTab(), (await stored()).hasShares]).toEqual([[teapot.id], false])

  app.backend.db.run("UPDATE premium_tab SET status = '0'")
  expect(await share({ tabId }, undefined, forMakers)).toMatchObject({ ok: false })
  expect(await share({ tabId, free: [plants.id] }, undefined, forMakers)).toMatchObject({ ok: true })
  expect([inTab(), app.toasts.length]).toEqual([[teapot.id], 2])
})
