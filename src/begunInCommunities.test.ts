import { beforeEach, expect, test } from 'vitest'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { canSee } from '../server/features/content/canSee'
import { communityApi } from './core/api/endpoints'
import { setUserCurrentLocation } from './core/session/userSlice'
import { saved } from './features/checkout/testing'
import { eventPrivacy } from './features/events/rules/eventCodes'
import type { ItemToShare } from './features/sharing/types'
import { firstChoice } from './features/sharing/sheet/firstChoice'
import { sendShare } from './features/sharing/sheet/sendShare'
import { choiceForNewItem } from './features/sharing/sheet/shareChoice'
import { savedForms } from './testing/savedForms'
import { startApp, type TestApp } from './testing/startApp'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('amara')
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
})

const { makers, market } = communities
const photo = { uri: 'data:image/webp;base64,UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=', name: 'a.webp', video: false }
const kinds = { post: 'post', listing: 'product', event: 'event', deal: 'deal', job: 'job' } as const
type FormName = keyof typeof kinds

/** Amara adds something from the page of a community. */
async function add(name: FormName, community: string) {
  const kind = savedForms[name]!
  const form = app.openForm('begun', community)
  await kind.begin(form)
  kind.write(form, 'Who waters my begonias?')
  kind.show(form, [photo])
  const send = async () => {
    await kind.send(form)
    const { table, id } = kind.stored
    const row = app.backend.db.get<{ id: string }>(`SELECT ${id} AS id FROM ${table} ORDER BY ${id} + 0 DESC LIMIT 1`)
    return { kind: kinds[name], id: row!.id, isNew: true } satisfies ItemToShare
  }
  return { send, write: (other: string) => kind.write(form, other) }
}

const everybody = ['amara', 'theo', 'ben', 'guest'] as const

const viewers = ({ kind, id }: ItemToShare) =>
  everybody.filter((who) => canSee(app.backend.db, kind, id, who === 'guest' ? undefined : people[who].user_id))

test.each(Object.keys(kinds) as FormName[])('a %s that was begun in a community is for its members', async (name) => {
  const item = await (await add(name, makers.id)).send()
  expect(viewers(item)).toEqual(['amara', 'theo'])
  expect((await firstChoice(item)).data).toMatchObject({
    now: { membersOnly: true, free: [makers.id], hasShares: true },
    audience: `For now, it is only for members of “${makers.name}”.`,
  })
})

test('it stays so when it is sent again with other words after a lost answer', async () => {
  const { send, write } = await add('post', makers.id)
  app.loseNext(savedForms.post!.paths[0])
  await send()
  write('<div>Who waters my roses?</div>')
  expect(viewers(await send())).toEqual(['amara', 'theo'])
})

const leave = (who: Neighbour, community_id: string) =>
  app.backend.db.run('DELETE FROM membership WHERE user_id = ? AND community_id = ?', people[who].user_id, community_id)

const fee = { name: market.name, price: '3.00' }
const forEveryone = 'For now, it is for everyone.'
const notThere = `${forEveryone} You can’t share into the community that you came from.`

test.each<[string, id: string, before: () => void, offered: object, words: string]>([
  ['takes a fee', market.id, () => {}, { paid: { id: market.id, fee } }, forEveryone],
  ['its writer has left', makers.id, () => leave('amara', makers.id), {}, notThere],
  ['sleeps', makers.id, () => app.backend.db.run("UPDATE community SET status = '0'"), {}, notThere],
  ['there never was', '0', () => {}, {}, notThere],
])('what was begun in a community that %s is for everyone', async (_, id, before, offered, words) => {
  before()
  const item = await (await add('post', id)).send()
  expect(viewers(item)).toEqual(everybody)
  const { audience, now } = (await firstChoice(item, id)).data!
  expect([audience, now]).toEqual([words, { ...choiceForNewItem, ...offered }])
})

test('the fee brings it to the members, and is charged once', async () => {
  const item = await (await add('post', market.id)).send()
  const { now } = (await firstChoice(item, market.id)).data!
  app.loseNext(communityApi.SHARE_POST_COMMUNITY)
  await sendShare(item, now, saved)
  await sendShare(item, now, saved)
  expect(viewers(item)).toEqual(['amara', 'theo'])
  expect(app.backend.chargesOf('amara').map(({ amount }) => amount)).toEqual([300])
})

test('a private event is for its guests, and is listed for the community that it is shared into', async () => {
  const item = await (await add('event', '')).send()
  const { db, post, signIn } = app.backend
  db.update('event', { event_id: item.id }, { event_privacy: eventPrivacy.private })
  const { audience, now } = (await firstChoice(item)).data!
  expect(audience).toBe('For now, it is only for its guests, and for whoever has its link.')

  const isListed = async (who: Neighbour) => {
    const asked = { ...signIn(who), community_id: makers.id, type: '2', page: 1 } as const
    const { data } = await post(communityApi.COMMUNITY_TYPE_WISE_POST, asked)
    return Array.isArray(data) && data.some(({ id }) => id === item.id)
  }
  expect(await isListed('theo')).toBe(false)
  await sendShare(item, { ...now, membersOnly: false, free: [makers.id] })
  expect([await isListed('theo'), await isListed('ben')]).toEqual([true, false])
  expect((await firstChoice(item)).data).toMatchObject({
    audience: expect.stringContaining(
      'for its guests, for members of “Maplewood Makers”, and for whoever has its link',
    ),
  })
})
