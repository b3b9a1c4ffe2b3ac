import { expect, test } from 'vitest'
import { people } from '../features/accounts/demoPeople'
import { startTestBackend } from '../testing'

test('the console sends pushes as the app reads them, for nobody but its own page', async () => {
  const backend = await startTestBackend()
  const press = (fields: Record<string, string>, headers: Record<string, string> = {}) =>
    fetch(`${backend.address}/console/push`, { method: 'POST', body: new URLSearchParams(fields), headers })
  const { user_id } = people.theo

  expect((await press({ user_id, type: 'PRODUCT_DETAILS', id: '42', body: 'New' })).status).toBe(200)
  expect((await press({ user_id, type: 'CHAT', id: '12-7-31', body: 'Hi' })).status).toBe(200)
  expect((await press({ user_id, type: 'SOMETHING', id: '1' })).status).toBe(400)
  expect((await press({ user_id, type: 'CHAT', id: '1' }, { Origin: 'https://elsewhere.example' })).status).toBe(403)

  const overview = await (await fetch(`${backend.address}/console/overview`)).json()
  expect(overview.messages.map(({ push }: { push: { payload: { data: object } } }) => push.payload.data)).toEqual([
    { type: '{"type":"CHAT","chat_str":"12-7-31"}' },
    { type: 'PRODUCT_DETAILS', id: '42' },
  ])
  await backend.close()
})
