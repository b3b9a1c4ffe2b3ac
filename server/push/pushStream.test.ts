import { expect, test } from 'vitest'
import { people } from '../features/accounts/demoPeople'
import { startSession } from '../features/accounts/sessions'
import { startTestBackend } from '../testing'

test('a push reaches the devices of its person and no others', async () => {
  const backend = await startTestBackend()
  const { user_id } = people.theo
  startSession(backend.db, user_id, 'phone-of-theo')

  const open = async (token: string) => {
    const { body } = await fetch(`${backend.address}/push/stream?token=${token}`)
    const texts = body?.pipeThrough(new TextDecoderStream()).getReader()
    return async (until: string) => {
      let received = ''
      while (!received.includes(until)) received += (await texts?.read())?.value ?? ''
      return received
    }
  }
  const [hearTheo, hearGuest] = [await open('phone-of-theo'), await open('phone-of-guest')]
  const data = { type: 'PRODUCT_DETAILS', id: '42' }
  backend.outbox.push({ user_id, payload: { title: 'For Theo', data } })
  backend.outbox.push({ device_token: 'phone-of-guest', payload: { title: 'For the guest', data } })

  expect(await hearTheo('For')).toContain(`data: ${JSON.stringify({ title: 'For Theo', data })}\n\n`)
  expect(await hearGuest('For')).not.toContain('Theo')
  await backend.close()
})

test('what was sent long ago is no longer kept', async () => {
  const { db, outbox, close } = await startTestBackend({ seed: false })
  const send = (text: string) => outbox.mail({ to: 'maya@mail.example', subject: 'Your code', text })
  db.transaction(() => {
    for (let number = 1; number <= 1001; number++) send(String(number))
  })
  const texts = outbox.list(2000).map(({ mail }) => mail?.text)
  expect([texts[0], texts.at(-1), texts.length]).toEqual(['1001', '2', 1000])
  await close()
})
