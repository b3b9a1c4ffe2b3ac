import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startTestBackend, type TestBackend } from '../testing'
import { refuse } from './answers'
import { takingTurns } from './takingTurns'
import { transact } from './transact'

let server: TestBackend

beforeEach(async () => {
  server = await startTestBackend({ seed: false })
  server.db.exec('CREATE TABLE note (text TEXT)')
})

afterEach(() => server.close())

const write = (text: string) => server.db.insert('note', { text })
const notes = () => server.db.all<{ text: string }>('SELECT text FROM note').map(({ text }) => text)

test('pushes and chat messages are heard after the commit; a refusal leaves only what it remembers', async () => {
  const { db, outbox, chat } = server
  const heard: string[] = []
  outbox.onPush(() => heard.push(`push after ${notes()}`))
  chat.onChange(() => heard.push(`chat after ${notes()}`))
  const tell = () => {
    outbox.mail({ to: 'ben@mail.example', subject: 'Sold', text: '' })
    outbox.push({ user_id: '1', payload: { data: {} } })
    chat.write([{ path: ['CHATROOMS', '1-2-3', 'MESSAGES'], value: [{ text: 'Sold' }] }])
    write('sale')
  }

  const refused = transact(db, () => {
    tell()
    throw refuse('No.', { remember: () => write('try') })
  })
  await expect(refused).rejects.toThrow('No.')
  expect([heard, outbox.list(), chat.read(['CHATROOMS', '1-2-3']), notes()]).toEqual([[], [], null, ['try']])

  await transact(db, tell)
  expect(heard).toEqual(['push after try,sale', 'chat after try,sale'])
})

test('a part that fails is taken back by itself, with its pushes', async () => {
  const heard = vi.fn()
  server.outbox.onPush(heard)
  await transact(server.db, () => {
    write('order')
    const part = () =>
      server.db.transaction(() => {
        write('charge')
        server.outbox.push({ user_id: '1', payload: { data: {} } })
        throw new Error('Declined')
      })
    expect(part).toThrow('Declined')
  })
  expect(notes()).toEqual(['order'])
  expect(heard).not.toHaveBeenCalled()
})

test('slow work holds no transaction, and is done anew if what it started from has changed', async () => {
  write('old')
  const shout = vi.fn(async (text: string) => {
    if (text === 'old') server.db.run("UPDATE note SET text = 'new'") // another request, meanwhile
    return text.toUpperCase()
  })
  await transact(server.db, (waitFor) => {
    const [first = ''] = notes()
    write('once')
    write(waitFor(shout, first))
  })
  expect(notes()).toEqual(['new', 'once', 'NEW'])
  expect(shout).toHaveBeenCalledTimes(2)
})

test('a handler that catches everything still gets its result; one that never asks the same fails', async () => {
  const slow = async () => 'result'
  const catching = transact(server.db, (waitFor) => {
    try {
      return waitFor(slow)
    } catch {
      return 'nothing'
    }
  })
  expect(await catching).toBe('result')
  await expect(transact(server.db, (waitFor) => waitFor(async () => 1))).rejects.toThrow(/same function/)
})

test('costly work takes turns, also after a failure; who sends much waits longer than others, and is refused in the end', async () => {
  const inTurn = takingTurns({ atOnce: 2, places: 3 })
  const ended: string[] = []
  let [running, most] = [0, 0]
  const work = async (name: string) => {
    most = Math.max(most, ++running)
    await new Promise((resolve) => setTimeout(resolve))
    running--
    ended.push(name)
    if (name === 'a1') throw new Error('failed')
  }
  const send = (names: string[]) => names.map((name) => inTurn(name[0] ?? '', () => work(name)))
  const ends = await Promise.allSettled(send(['a1', 'a2', 'a3', 'a4', 'a5', 'a6', 'b1', 'b2']))
  expect(ended).toEqual(['a1', 'a2', 'a3', 'b1', 'a4', 'b2', 'a5'])
  expect(ends[5]).toMatchObject({ reason: { message: expect.stringMatching(/busy/) } })
  expect(most).toBe(2)
  await inTurn('a', () => work('a7'))
})

test('slow work may be given a list that each run of the handler reads anew', async () => {
  const count = async (names: string[]) => names.length
  expect(await transact(server.db, (waitFor) => waitFor(count, ['a', 'b']))).toBe(2)
})
