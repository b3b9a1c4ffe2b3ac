/*
 * Drives the console over HTTP on a fresh test back-end, once for pushes and once for its menus.
 * The first test posts pushes and then reads them back from the overview, so the order of its
 * requests decides what that list must hold. The second fills a table beyond the limit of a menu
 * and looks at what is still offered.
 */
import { expect, test } from 'vitest'
import { people } from '../features/accounts/demoPeople'
import { startTestBackend } from '../testing'
import type { Choice } from './consoleAction'
import { mostChoices } from './latestChoices'

test('the console sends pushes as the app reads them, for nobody but its own page', async () => {
  const backend = await startTestBackend()
  const press = (fields: Record<string, string>, headers: Record<string, string> = {}) =>
    fetch(`${backend.address}/console/push`, { method: 'POST', body: new URLSearchParams(fields), headers })
  const { user_id } = people.theo

  expect((await press({ user_id, type: 'PRODUCT_DETAILS', id: '42', body: 'New' })).status).toBe(200)
  expect((await press({ user_id, type: 'CHAT', id: '12-7-31', body: 'Hi' })).status).toBe(200)
  // An unknown type makes `pushData` give undefined, which `sendPush` turns into a refusal.
  expect((await press({ user_id, type: 'SOMETHING', id: '1' })).status).toBe(400)
  expect((await press({ user_id, type: 'CHAT', id: '1' }, { Origin: 'https://elsewhere.example' })).status).toBe(403)

  const page = await fetch(`${backend.address}/console`)
  expect(page.headers.get('Content-Security-Policy')).toBe("frame-ancestors 'none'")

  const overview = await (await fetch(`${backend.address}/console/overview`)).json()
  // The newest comes first, and the two refused pushes have left no trace. A chat push packs its
  // target as JSON into `type`.
  expect(overview.messages.map(({ push }: { push: { payload: { data: object } } }) => push.payload.data)).toEqual([
    { type: '{"type":"CHAT","chat_str":"12-7-31"}' },
    { type: 'PRODUCT_DETAILS', id: '42' },
  ])
  await backend.close()
})

test('however much there is, the console offers what has been made last', async () => {
  const { db, address, close } = await startTestBackend()
  const lamp = db.get<Record<string, string>>("SELECT * FROM product WHERE locally_made <> '1'")
  db.transaction(() => {
    // 500 copies and the Zither make 501 new rows, one more than a menu holds. The Zither must go
    // in last: the limit keeps the newest rows, and sorting by label then puts it at the end.
    for (let copy = 1; copy <= mostChoices; copy++) db.insert('product', { ...lamp, product_id: db.newId() })
    db.insert('product', { ...lamp, product_id: db.newId(), name: 'Zither' })
  })

  const overview = await (await fetch(`${address}/console/overview`)).json()
  const menus = { push: overview.kinds, button: overview.actions } as Record<
    string,
    { label: string; choices: Choice[] }[]
  >
  for (const [menu, label] of [
    ['push', 'a product'],
    ['button', 'Mark a listing as locally made'],
  ] as const) {
    const labels = menus[menu]?.find((one) => one.label === label)?.choices.map((choice) => choice.label)
    expect([labels?.length, labels?.at(-1)]).toEqual([mostChoices, 'Zither'])
  }
  await close()
})
