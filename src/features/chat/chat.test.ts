import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { productApi, settingsApi } from '@/core/api/endpoints'
import { configVicinora } from '@/core/config'
import { endSession, pauseSession } from '@/core/session/session'
import { Disconnected, openChatDatabase } from '@/platform/chatDatabase'
import { startApp, type TestApp } from '@/testing/startApp'
import { startChatLine } from '@/testing/startChatLine'
import { TestConversation } from '@/testing/TestConversation'
import { people } from '../../../server/features/accounts/demoPeople'
import { attendConversation } from './attendConversation'
import { conversationRead } from './chatSlice'
import { connection } from './database/connection'
import { loadConversations } from './loadConversations'
import { paths } from './paths'
import { readEarlierMessages } from './readConversation'
import { sendChatMessage } from './sendChatMessage'
import type { NumberedMessage } from './types'

const [ben, theo] = [people.ben.user_id, people.theo.user_id]

let app: TestApp
/** Ben, who uses the app and has never chatted, asks about a product of Theo's. */
let talk: TestConversation

beforeEach(async () => {
  app = await startApp()
  await app.logIn('ben')
  talk = new TestConversation(app.backend, 'theo', 'ben')
  onTestFinished(() => void app.dispatch(endSession()))
})

const send = (text: string) => sendChatMessage(talk.key, text)

/** Waits for what follows a stored message or a snapshot. The database answers one connection in order. */
async function settle() {
  for (let step = 0; step < 4; step++) await (await connection()).read(`CHATID/${ben}`)
}

describe('sending', () => {
  test('a first message begins the conversation for both, and counts and pushes once', async () => {
    expect(await send(' Hello\n')).toBe('sent')
    await expect.poll(() => talk.pushesTo('theo')).toEqual(['Message from Ben Okafor - Hello'])
    expect(talk.room()).toEqual({
      MESSAGES: {
        0: {
          _id: expect.any(String),
          text: 'Hello',
          createdAt: expect.any(Number),
          user: { _id: ben, name: 'Ben Okafor' },
          read: false,
        },
      },
      [`NEW_MESSAGES_${theo}`]: 1,
    })
    expect(talk.listOf('ben', 'BUYING_IDS')).toEqual([talk.key])
    expect(talk.listOf('theo', 'SELLING_IDS').at(-1)).toBe(talk.key)
  })

  test.each(['a first', 'another'])('%s message to somebody who has left is refused in plain words', async (which) => {
    if (which === 'another') talk.say('theo', 'It is still here.')
    app.backend.db.run('UPDATE user SET deleted_at = ? WHERE user_id = ?', new Date(), theo)
    expect(await send('Hello')).toBe('failed')
    expect(app.toasts).toEqual(['This conversation is closed.'])
  })

  test('a seller who writes first raises the buyer’s counter, not their own', async () => {
    await app.logIn('theo')
    await send('Your parcel is on its way')
    await expect.poll(() => talk.pushesTo('ben')).toHaveLength(1)
    expect([talk.unreadOf('ben'), talk.unreadOf('theo')]).toEqual([1, 0])
  })

  test('messages sent at the same moment are all kept and all counted', async () => {
    await Promise.all(['One', 'Two', 'Three'].map(send))
    await expect.poll(() => talk.unreadOf('theo')).toBe(3)
    expect(talk.texts().sort()).toEqual(['One', 'Three', 'Two'])
    expect(talk.listOf('ben', 'BUYING_IDS')).toEqual([talk.key])
  })

  test('a message whose place the other party takes, while the thread marks theirs as read, takes the next', async () => {
    talk.say('theo', 'One')
    attend()
    await settle()
    const db = await connection()
    const { change } = db
    vi.spyOn(db, 'change').mockImplementationOnce((...args) => {
      talk.say('theo', 'Two')
      return change(...args)
    })
    expect(await send('Three')).toBe('sent')
    expect(talk.texts()).toEqual(['One', 'Two', 'Three'])
  })

  test.each([
    ['is looking at it', () => talk.set(theo, 'ONLINE')],
    ['has archived the conversation', () => talk.set(`ARCHIVED_FOR_${theo}`, '1')],
    ['has blocked the sender', () => talk.block('theo')],
  ])('a message to somebody who %s is stored without count, push or word', async (_, prepare) => {
    talk.say('ben', 'One', { seen: true })
    prepare()
    expect(await send('Two')).toBe('sent')
    await settle()
    expect(talk.texts()).toEqual(['One', 'Two'])
    expect([talk.unreadOf('theo'), app.requests, app.toasts]).toEqual([0, [], []])
  })

  test.each([
    ['blocked', 'Two', () => talk.block('ben'), 'You have blocked this chat. Unblock to send message.'],
    ['archived', 'Two', () => talk.set(`ARCHIVED_FOR_${ben}`, '1'), 'Chat is Archived. Unarchive to send message.'],
    ['failed', 'Two', () => app.setOnline(false), 'Network error.'],
    ['failed', 'x'.repeat(4001), () => {}, 'The message is too long.'],
    ['failed', ' \n', () => {}, undefined],
  ])('case %#, a message that is %s is not stored', async (outcome, text, prepare, told) => {
    talk.say('ben', 'One', { seen: true })
    prepare()
    expect(await send(text)).toBe(outcome)
    expect(app.toasts).toEqual(told ? [told] : [])
    expect([talk.texts(), talk.unreadOf('theo'), app.requests]).toEqual([['One'], 0, []])
  })

  test('a message that the database refuses is told, and neither counted nor pushed', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    expect(await sendChatMessage(`999999-${theo}-${ben}`, 'About nothing')).toBe('failed')
    expect(app.toasts).toHaveLength(1)
    expect(app.requests.map(({ path }) => path)).toEqual([settingsApi.CHECK_ACCESS_TOKEN])
  })

  test('a message under which the line breaks fails, and doesn’t arrive with the next connection', async () => {
    const line = await startChatLine(app.backend.address)
    talk.say('ben', 'One')
    const db = await connection()
    const { change } = db
    vi.spyOn(db, 'change').mockImplementationOnce((...args) => {
      line.cut()
      return change(...args)
    })
    expect(await send('Lost')).toBe('failed')
    expect(await send('Two')).toBe('sent')
    expect([talk.texts(), app.toasts]).toEqual([['One', 'Two'], ['Network error.']])
  })

  /** The message is stored, but its sender doesn't hear of it. */
  async function sendAndLose(text: string, box?: string) {
    const db = await connection()
    const { change } = db
    vi.spyOn(db, 'change').mockImplementationOnce(async (...args) => {
      await change(...args)
      db.close()
      throw new Disconnected()
    })
    expect(await sendChatMessage(talk.key, text, box)).toBe('failed')
  }

  test('a message that was stored as the line broke isn’t doubled by sending it again, and counts then', async () => {
    talk.say('ben', 'One', { seen: true })
    await sendAndLose('Two')
    talk.say('theo', 'Three')
    expect(await send('Two')).toBe('sent')
    await expect.poll(() => talk.pushesTo('theo')).toHaveLength(1)
    expect([talk.texts(), talk.unreadOf('theo')]).toEqual([['One', 'Two', 'Three'], 1])

    // From here on, whoever repeats it means to.
    await send('Two')
    expect(talk.texts()).toEqual(['One', 'Two', 'Three', 'Two'])
  })

  test('the same words are a message of their own once the box has held others', async () => {
    talk.say('theo', 'Is five fine?')
    await sendAndLose('Yes', 'first')
    talk.say('theo', 'And do you take both?')
    expect(await sendChatMessage(talk.key, 'Yes', 'second')).toBe('sent')
    expect(talk.texts()).toEqual(['Is five fine?', 'Yes', 'And do you take both?', 'Yes'])
  })
})

function attend() {
  const seen = { messages: [] as NumberedMessage[], problems: [] as string[], onRead: vi.fn(), onPresence: vi.fn() }
  const leave = attendConversation(talk.key, {
    onMessages: (newest) => (seen.messages = newest),
    onPresence: seen.onPresence,
    onProblem: (problem) => seen.problems.push(problem),
    onRead: seen.onRead,
  })
  onTestFinished(leave)
  return { seen, leave }
}

describe('attending', () => {
  test('presence is written once there is a room, and taken back on leaving', async () => {
    const { leave } = attend()
    await settle()
    expect(talk.room()).toBeNull()

    await send('Hello')
    await expect.poll(() => talk.presenceOf('ben')).toBe('ONLINE')
    expect(talk.presenceOf('theo')).toBeNull()
    leave()
    await expect.poll(() => talk.presenceOf('ben')).toBe('OFFLINE')

    talk.say('theo', 'Unseen')
    await settle()
    expect([talk.unreadOf('ben'), talk.messages().at(-1)?.read]).toEqual([1, false])
  })

  test('whoever leaves after the server has ended their login is away once the connection closes', async () => {
    talk.say('theo', 'One')
    const { leave } = attend()
    await expect.poll(() => talk.presenceOf('ben')).toBe('ONLINE')
    const db = await connection()
    app.backend.db.run('DELETE FROM session')
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    leave()
    await db.read('').catch(() => {}) // once it has taken what came before
    db.close()
    await expect.poll(() => talk.presenceOf('ben')).toBe('OFFLINE')
  })

  test('all unread messages are marked in one write with the counter, also those that aren’t loaded', async () => {
    talk.say('ben', 'Mine')
    for (let n = 1; n <= 300; n++) talk.say('theo', `Number ${n}`)
    const write = vi.spyOn(await connection(), 'write')
    const { seen } = attend()
    await expect.poll(() => seen.onRead, { timeout: 4000 }).toBeCalled()
    await settle()

    expect(write.mock.calls.map(([values]) => Object.keys(values).length)).toEqual([1, 301])
    expect(talk.messages().filter(({ read }) => !read)).toMatchObject([{ text: 'Mine' }])
    expect(talk.unreadOf('ben')).toBe(0)
    const first = seen.messages[0]?.number ?? 0
    expect(first).toBeGreaterThan(200)
    expect((await readEarlierMessages(talk.key, first)).at(-1)?.number).toBe(first - 1)
  })

  test('a count or an "OFFLINE" that comes late is put right', async () => {
    talk.say('theo', 'One')
    attend()
    await settle()
    talk.set(`NEW_MESSAGES_${ben}`, 1)
    talk.set(ben, 'OFFLINE')
    await expect.poll(() => [talk.unreadOf('ben'), talk.presenceOf('ben')]).toEqual([0, 'ONLINE'])
  })

  test('where the other’s presence is kept secret, they count as away, and the messages come', async () => {
    talk.say('theo', 'One')
    const db = await connection()
    const { listen } = db
    vi.spyOn(db, 'listen').mockImplementation((path, listener) => {
      if (path !== paths.presence(talk.key, theo)) return listen(path, listener)
      listener.onError(new Error('permission_denied'))
      return () => {}
    })
    const { seen } = attend()
    await expect.poll(() => talk.unreadOf('ben')).toBe(0)
    expect([seen.messages.length, seen.problems, seen.onPresence.mock.lastCall]).toEqual([1, [], [false]])
  })

  test('whoever is cut off is away, and catches up by themselves', async () => {
    const line = await startChatLine(app.backend.address)
    talk.say('theo', 'One')
    const { seen } = attend()
    await settle()
    line.cut()
    await expect.poll(() => talk.presenceOf('ben')).toBe('OFFLINE')
    talk.say('theo', 'Two')

    await expect.poll(() => talk.unreadOf('ben'), { timeout: 10_000 }).toBe(0)
    expect([seen.messages.length, seen.problems, talk.presenceOf('ben')]).toEqual([2, ['offline'], 'ONLINE'])
  })

  test('whoever logs in again, perhaps in another tab, still gets the messages', async () => {
    talk.say('theo', 'One')
    const { seen } = attend()
    await settle()
    app.dispatch(pauseSession())
    await app.logIn('ben')
    talk.say('theo', 'Two')
    await expect.poll(() => talk.unreadOf('ben'), { timeout: 10_000 }).toBe(0)
    expect([seen.messages.length, talk.presenceOf('ben')]).toEqual([2, 'ONLINE'])
  })

  test('one connection serves the login, and ends with it', async () => {
    talk.say('theo', 'One')
    const db = await connection()
    const { seen } = attend()
    await Promise.all([send('Two'), app.dispatch(loadConversations())])
    await settle()
    expect(await connection()).toBe(db)

    app.dispatch(endSession())
    await expect(db.read(`CHATID/${ben}`)).rejects.toThrow(Disconnected)
    await expect.poll(() => talk.presenceOf('ben')).toBe('OFFLINE')
    expect([seen.problems, app.state().chat.everyMessage]).toEqual([[], null])
  })
})

describe('the lists', () => {
  const names = () =>
    Object.entries(app.state().chat.everyMessage ?? {}).map(
      ([filter, rows]) => `${filter}: ${rows.map(({ name }) => name).join(', ')}`,
    )

  test('somebody who has never chatted has empty ones, without a request', async () => {
    await app.dispatch(loadConversations())
    expect([app.state().chat.everyMessage?.all, app.requests]).toEqual([[], []])
  })

  test.each([true, false])('conversations are sorted in (in one request: %s)', async (takesMany) => {
    configVicinora.chat_updated = takesMany
    onTestFinished(() => void (configVicinora.chat_updated = true))
    const sellers = ['ingrid', 'marta', 'oliver', 'priya', 'lucia'] as const
    const [active, archived, blocked, blocking, hidden] = sellers.map((seller) => {
      const other = new TestConversation(app.backend, seller, 'ben')
      other.say(seller, 'Hello', { createdAt: 1000 })
      return other
    })
    archived?.set(`ARCHIVED_FOR_${ben}`, '1')
    blocked?.block('ben')
    blocking?.block('priya')
    hidden?.set(`DISABLED_FOR_${ben}`, '1')
    talk.say('theo', 'One')
    talk.say('theo', 'Two')

    await app.dispatch(loadConversations())
    const [first, second, third] = sellers.map((seller) => people[seller].first_name)
    expect(names()).toEqual([
      `all: Theo Lindqvist, ${first}`,
      `buying: Theo Lindqvist, ${first}`,
      'selling: ',
      `archived: ${second}`,
      `blocked: ${third}`,
    ])
    expect(app.requests).toHaveLength(takesMany ? 1 : 4)
    expect(app.state().chat.everyMessage?.all[0]).toMatchObject({ str: talk.key, message: 'Two', newNumber: 2 })
    expect(app.state().chat.newMessagesNumber).toBe(3)

    app.dispatch(conversationRead(active?.key ?? ''))
    expect(app.state().chat.newMessagesNumber).toBe(2)
  })

  test('whoever still seems to be in a conversation has left it by the next start', async () => {
    talk.say('theo', 'One')
    talk.set(ben, 'ONLINE')
    await app.dispatch(loadConversations())
    await expect.poll(() => talk.presenceOf('ben')).toBe('OFFLINE')
    talk.set(ben, 'ONLINE')
    await app.dispatch(loadConversations())
    await settle()
    expect(talk.presenceOf('ben')).toBe('ONLINE')
  })

  test('a name of digits is a text like any other, and so is a missing title', async () => {
    talk.say('theo', 'One')
    const data = [{ userDetails: { first_name: 7, profile: null }, productDetails: { name: null } }]
    app.intercept(productApi.CHAT_PRODUCT_USER_DETAILS, () => Response.json({ status: true, data }))
    await app.dispatch(loadConversations())
    const [row] = app.state().chat.everyMessage!.all
    expect(row).toMatchObject({ name: '7', profileImage: '', product: { name: '' } })
  })

  test('a conversation whose product and person are gone is in none', async () => {
    talk.say('theo', 'One')
    app.answerNext(productApi.CHAT_PRODUCT_USER_DETAILS, { status: false, message: 'Data Not Found', data: [] })
    expect(await app.dispatch(loadConversations())).toMatchObject({ ok: true, data: { all: [] } })
  })

  test.each([false, true])('one that is gone gives its place to no other, if asked for alone (%s)', async (status) => {
    configVicinora.chat_updated = false
    onTestFinished(() => void (configVicinora.chat_updated = true))
    talk.say('theo', 'One')
    for (const seller of ['ingrid', 'marta'] as const)
      new TestConversation(app.backend, seller, 'ben').say(seller, 'Hello')
    await app.dispatch(loadConversations())
    const shown = () => app.state().chat.everyMessage!.all.map(({ str, name }) => `${str} ${name}`)
    const before = shown()
    app.answerNext(productApi.CHAT_PRODUCT_USER_DETAILS, { status, message: 'Data Not Found', data: [] })
    await app.dispatch(loadConversations())
    expect(shown()).toHaveLength(2)
    expect(before).toEqual(expect.arrayContaining(shown()))
  })

  test.each([
    ['the phone is offline', () => app.setOnline(false)],
    ['their details get lost', () => app.loseNext(productApi.CHAT_PRODUCT_USER_DETAILS)],
  ])('they stay as they were when %s', async (_, prepare) => {
    talk.say('theo', 'One')
    await app.dispatch(loadConversations())
    const before = app.state().chat
    prepare()
    expect(await app.dispatch(loadConversations())).toMatchObject({ ok: false })
    expect([app.state().chat, app.toasts]).toEqual([before, []])
  })
})

test('a database that never answers ends a request after a while', async () => {
  const db = await openChatDatabase('http://127.0.0.1:9', 'token')
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const reading = db.read('CHATID/1')
  vi.advanceTimersByTime(10_000)
  await expect(reading).rejects.toThrow(Disconnected)
})
