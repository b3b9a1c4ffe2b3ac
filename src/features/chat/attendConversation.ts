import { client } from '@/core/api/client'
import { checkSession } from '@/core/session/checkSession'
import { Disconnected, type ChatDatabase } from '@/platform/chatDatabase'
import { otherParty } from './chatKey'
import { connection } from './database/connection'
import { messagesOf, readMessagesBefore } from './database/reads'
import { paths } from './paths'
import type { NumberedMessage } from './types'

export interface Attendee {
  /** The newest messages, oldest first: at the start, after each change and after a reconnection. */
  onMessages(newest: NumberedMessage[]): void
  /** Whether the other party is looking at the conversation, too. */
  onPresence(isOnline: boolean): void
  /** Nothing of the conversation counts as unread any more. */
  onRead(): void
  /** While "offline" it keeps trying. "failed" is the database's refusal, and the end. */
  onProblem(problem: 'offline' | 'failed'): void
}

/** Fills any screen twice. */
const newestCount = 30

/** Between two attempts to connect, in milliseconds. */
const pause = 1000

/**
 * The user is looking at a conversation, until the returned function is called or the app is somebody else's. Meanwhile they
 * are "ONLINE" in it, get its messages, and have read all that arrives. While their login is missing, it waits for them.
 */
export function attendConversation(key: string, attendee: Attendee): () => void {
  const user = client.owner()?.user_id ?? ''
  const other = otherParty(key, user)
  let hasLeft = false
  let stop = () => {}
  const isOver = () => hasLeft || client.owner()?.user_id !== user

  function fail(error: unknown) {
    stop()
    if (isOver()) return
    const isLost = error instanceof Disconnected
    attendee.onProblem(isLost ? 'offline' : 'failed')
    if (isLost) setTimeout(connect, pause)
    // The login may have ended.
    else void checkSession()()
  }

  function connect() {
    if (!other || isOver()) return
    connection().then((db) => {
      if (!isOver()) stop = stay({ db, key, user, other }, attendee, fail)
    }, fail)
  }

  connect()
  return () => {
    hasLeft = true
    stop()
  }
}

interface Visit {
  db: ChatDatabase
  key: string
  user: string
  other: string
}

/** The part of it that one connection lasts for. Fails at most once, and returns the function that leaves. */
function stay(visit: Visit, attendee: Attendee, fail: (error: unknown) => void) {
  const { db, key, user, other } = visit
  const presence = paths.presence(key, user)
  const counter = paths.unread(key, user)
  const room = { newest: [] as NumberedMessage[], unread: 0, isOnline: false }
  let hasEntered = false
  let hasLeft = false

  const onError = (error: unknown) => {
    if (!hasLeft) fail(error)
  }

  /** Also after the user's other tab, or a socket of theirs that died long ago, has written "OFFLINE". */
  async function bePresent() {
    if (hasEntered && room.isOnline) return
    hasEntered = true
    await Promise.all([db.writeOnClose(presence, 'OFFLINE'), db.write({ [presence]: 'ONLINE' })])
  }

  async function markAsRead() {
    const numbers = await unreadNumbers(visit, room.newest)
    if (hasLeft) return
    const marks = Object.fromEntries(numbers.map((number) => [`${paths.message(key, number)}/read`, true]))
    if (numbers.length || room.unread) await db.write({ ...marks, [counter]: 0 })
    attendee.onRead()
  }

  // One after the other, so that each sees what the one before has written. Without messages there is no room to write in.
  let updating = Promise.resolve()
  const update = (changes: Partial<typeof room>) => {
    Object.assign(room, changes)
    updating = updating
      .then(async () => {
        if (!hasLeft && room.newest.length) await Promise.all([bePresent(), markAsRead()])
      })
      .catch(onError)
  }

  const stops = [
    db.onClose(() => onError(new Disconnected())),
    db.listen(presence, { onValue: (value) => update({ isOnline: value === 'ONLINE' }), onError }),
    db.listen(paths.presence(key, other), {
      onValue: (value) => attendee.onPresence(value === 'ONLINE'),
      // The messages are worth showing without it.
      onError: () => attendee.onPresence(false),
    }),
    db.listen(counter, { onValue: (value) => update({ unread: Number(value) }), onError }),
    db.listen(paths.messages(key), {
      range: { last: newestCount },
      onValue: (value) => {
        update({ newest: messagesOf(value) })
        attendee.onMessages(room.newest)
      },
      onError,
    }),
  ]

  return () => {
    if (hasLeft) return
    hasLeft = true
    for (const stop of stops) stop()
    // If this fails, the connection or the login has ended, and the database writes it.
    if (hasEntered) db.write({ [presence]: 'OFFLINE' }).catch(() => {})
  }
}

/** The other party's unread messages. They are always the last of theirs, but may reach back beyond the newest. */
async function unreadNumbers(visit: Visit, messages: NumberedMessage[]): Promise<number[]> {
  const theirs = messages.filter(({ user }) => user._id !== visit.user)
  const unread = theirs.filter(({ read }) => !read).map(({ number }) => number)
  const first = messages[0]?.number
  if (!first || !theirs[0] || theirs[0].read) return unread
  return [...(await unreadNumbers(visit, await readMessagesBefore(visit.db, visit.key, first, 200))), ...unread]
}
