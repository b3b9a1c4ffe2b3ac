import { isDeepStrictEqual } from 'node:util'
import { otherParty, readChatKey } from '@/features/chat/chatKey'
import { paths } from '@/features/chat/paths'
import { minute } from '../time'
import { childrenOf, treeOf, valueAt, withValue, type Path, type Value } from './values'

/** A person's change of one cell. `after` is made from the cell as they see it. */
export interface Change {
  user: string
  cell: Path
  before: Value
  after: Value
}

/** What the rules need to know beyond the cell. */
export interface Facts {
  messageCount(room: string): number
  /** How many messages of a sender the other hasn't seen, counted up to `most`. */
  unreadCount(room: string, sender: string, most: number): number
  isPerson(id: string): boolean
  /** False of a person who has deleted their account. */
  hasAccount(id: string): boolean
  /** Whether that conversation exists, or this person may begin it. */
  mayTalk(key: string, user: string): boolean
}

/** Who may read and change the records of a collection. */
interface Rule {
  mayRead(user: string, id: string): boolean
  /** The value at a path as this person sees it. */
  seenBy(user: string, path: Path, value: Value): Value
  /** What the change makes of the cell; `undefined` refuses it. */
  write(change: Change, facts: Facts): Value | undefined
}

const isPartyOf = (user: string, key: Value) => otherParty(key, user) !== null

const isText = (value: Value | undefined, most: number) => typeof value === 'string' && [...value].length <= most

/** Messages are sorted by their time, so nobody chooses it. */
const isNow = (time: Value | undefined) => typeof time === 'number' && Math.abs(time - Date.now()) < minute

function isNewMessageOf(sender: string, message: Value) {
  const { _id, text, createdAt, user, read, ...others } = childrenOf(message)
  const { _id: senderId, name, ...moreOfUser } = childrenOf(user)
  const isComplete = isText(_id, 100) && isText(text, 4000) && isText(name, 200) && isNow(createdAt)
  return isComplete && senderId === sender && read === false && !Object.keys({ ...others, ...moreOfUser }).length
}

/**
 * Messages are added at the end, in one's own name and for somebody who is still there. Nothing of them changes, but that
 * the receiver has read them.
 */
function mayChangeMessage({ user, cell: [, key = '', , number], before, after }: Change, facts: Facts) {
  if (before === null) {
    const isNext = number === String(facts.messageCount(key))
    return isNext && isNewMessageOf(user, after) && facts.hasAccount(otherParty(key, user) ?? '')
  }
  return valueAt(before, ['user', '_id']) !== user && isDeepStrictEqual(after, withValue(before, ['read'], true))
}

/** Presence and marks are everybody's own. A counter is raised by the sender of a message, and zeroed by its owner. */
function mayChangeRoom(change: Change, facts: Facts) {
  const { user, cell, before, after } = change
  const key = cell[1] ?? ''
  switch (cell.slice(0, 3).join('/')) {
    case paths.messages(key):
      return mayChangeMessage(change, facts)
    case paths.presence(key, user):
      return after === 'ONLINE' || after === 'OFFLINE'
    case paths.unread(key, user):
      return after === 0
    case paths.unread(key, otherParty(key, user) ?? ''):
      return after === Number(before) + 1 && facts.unreadCount(key, user, after) === after
    case paths.hidden(key, user):
      return after === '1'
    case paths.archived(key, user):
      return after === '1' || after === '0'
    default:
      return false
  }
}

/** Stands for the entries of another person's list that are none of the reader's business. */
const hidden = ''

const concerns = (user: string, entry: Value) => entry === user || isPartyOf(user, entry)

function withOthersHidden(user: string, value: Value): Value {
  if (value === null) return null
  if (typeof value !== 'object') return concerns(user, value) ? value : hidden
  return treeOf(Object.entries(value).map(([name, child]) => [name, withOthersHidden(user, child)]))
}

/** The texts of a list that is numbered without gaps. */
function entriesOf(list: Value) {
  const children = Object.entries(childrenOf(list))
  const entries = children.flatMap(([name, entry], n) => (name === String(n) && typeof entry === 'string' ? entry : []))
  return typeof list === 'object' && entries.length === children.length ? entries : undefined
}

/** Conversations are only added, by one of their two people. Blocks are set and taken back by the one who blocks. */
function mayChangeList({ user, cell }: Change, before: string[], after: string[], facts: Facts) {
  const owner = cell[1] ?? ''
  const added = after.filter((entry) => !before.includes(entry))
  const removed = before.filter((entry) => !after.includes(entry))
  const isAppended = before.every((entry, n) => after[n] === entry)
  const mayEnter = (key: string, role: 'sellerId' | 'buyerId') =>
    readChatKey(key)?.[role] === owner && isPartyOf(user, key) && facts.mayTalk(key, user)
  switch (cell.join('/')) {
    case paths.selling(owner):
      return isAppended && added.every((key) => mayEnter(key, 'sellerId'))
    case paths.buying(owner):
      return isAppended && added.every((key) => mayEnter(key, 'buyerId'))
    case paths.blocked(owner):
      return user === owner && added.every((id) => /^\d{1,20}$/.test(id))
    case paths.blockedBy(owner):
      return user !== owner && facts.isPerson(owner) && [...added, ...removed].every((id) => id === user)
    default:
      return false
  }
}

function changedList(change: Change, facts: Facts) {
  const { user, cell } = change
  const before = entriesOf(change.before) ?? []
  const unseen = user === cell[1] ? [] : before.filter((entry) => !concerns(user, entry))
  const sent = entriesOf(change.after)
  // Whatever else the writer names would tell them whether it is among the hidden entries.
  if (!sent || (user !== cell[1] && !sent.every((entry) => entry === hidden || concerns(user, entry)))) return undefined
  const after = sent.map((entry) => (entry === hidden ? (unseen.shift() ?? hidden) : entry))
  if (new Set(after).size < after.length || !mayChangeList(change, before, after, facts)) return undefined
  return treeOf(after.map((entry, n) => [String(n), entry]))
}

const rules: Record<string, Rule> = {
  CHATROOMS: {
    mayRead: isPartyOf,
    seenBy: (_user, _path, value) => value,
    write: (change, facts) =>
      mayChangeRoom(change, facts) && facts.mayTalk(change.cell[1] ?? '', change.user) ? change.after : undefined,
  },

  /** A person's conversations and blocks. Who starts a conversation or blocks somebody enters it in both people's lists. */
  CHATID: {
    mayRead: () => true,
    seenBy: (user, [, owner], value) => (user === owner ? value : withOthersHidden(user, value)),
    write: changedList,
  },
}

export const ruleOf = (collection: string | undefined) =>
  collection !== undefined && Object.hasOwn(rules, collection) ? rules[collection] : undefined
