import { isDeepStrictEqual } from 'node:util'
import { childrenOf, valueAt, withValue, type Tree, type Value } from './values'

/** The seller and the buyer of a conversation, whose key is "product-seller-buyer". */
function participants(key: Value | undefined) {
  const [, ...people] = typeof key === 'string' ? key.split('-') : []
  return people.length === 2 ? people : []
}

/** Who may read and change the records of a collection. What is `undefined` is refused. */
interface Rule {
  /** The record as this person sees it. */
  read(user: string, id: string, record: Value): Value | undefined
  /** What a change by this person makes of the record; `after` is made from the record as they see it. */
  write(user: string, id: string, before: Value, after: Value): Value | undefined
}

/** Messages are only added, in one's own name, and marked as read; hiding and archiving is everybody's own choice. */
function mayChangeRoom(user: string, before: Tree, after: Tree) {
  const oldMessages = childrenOf(before.MESSAGES)
  const messages = childrenOf(after.MESSAGES)
  const kept = Object.entries(oldMessages).every(([number, message]) =>
    isDeepStrictEqual(withValue(messages[number] ?? null, ['read'], null), withValue(message, ['read'], null)),
  )
  const added = Object.keys(messages).filter((number) => !Object.hasOwn(oldMessages, number))
  const inOwnName = added.every((number) => valueAt(messages, [number, 'user', '_id']) === user)
  const marks = Object.keys({ ...before, ...after }).filter((name) => /^(DISABLED|ARCHIVED)_FOR_/.test(name))
  return kept && inOwnName && marks.every((name) => name.endsWith(`_FOR_${user}`) || before[name] === after[name])
}

/** Stands for the entries of another person's list that are none of the reader's business. */
const hidden = ''

const concerns = (user: string, entry: Value) => entry === user || participants(entry).includes(user)

const seenByOthers = (user: string, record: Value): Tree =>
  Object.fromEntries(
    Object.entries(childrenOf(record)).map(([list, entries]) => [
      list,
      Object.fromEntries(
        Object.entries(childrenOf(entries)).map(([n, entry]) => [n, concerns(user, entry) ? entry : hidden]),
      ),
    ]),
  )

type MayEnter = (user: string, owner: string, entry: Value) => boolean

const sharedConversation: MayEnter = (user, owner, entry) =>
  participants(entry).includes(user) && participants(entry).includes(owner)

/** What other people may enter into a person's lists; only blocks can be taken back. */
const entriesOfOthers = new Map<string, MayEnter>([
  ['BUYING_IDS', sharedConversation],
  ['SELLING_IDS', sharedConversation],
  ['BLOCKED_BY_LIST', (user, _owner, entry) => entry === user],
])

/** A list after another person's change, with the entries that were hidden from them in their places. */
function changedList(user: string, owner: string, list: string, before: Value[], after: Value[]) {
  const mayEnter = entriesOfOthers.get(list)
  const others = before.filter((entry) => !concerns(user, entry))
  const own = after.filter((entry) => entry !== hidden)
  const isComplete = own.length + others.length === after.length
  const isLost = before.some((entry) => concerns(user, entry) && !own.includes(entry))
  if (!isComplete || (isLost && list !== 'BLOCKED_BY_LIST')) return undefined
  if (!mayEnter || !own.every((entry) => mayEnter(user, owner, entry))) return undefined
  return after.map((entry) => (entry === hidden ? (others.shift() ?? null) : entry))
}

const rules: Record<string, Rule> = {
  CHATROOMS: {
    read: (user, key, room) => (participants(key).includes(user) ? room : undefined),
    write: (user, key, before, after) =>
      participants(key).includes(user) && mayChangeRoom(user, childrenOf(before), childrenOf(after))
        ? after
        : undefined,
  },

  /** A person's conversations and blocks. Who starts a conversation or blocks somebody enters it in both people's lists. */
  CHATID: {
    read: (user, owner, record) => (user === owner ? record : seenByOthers(user, record)),
    write: (user, owner, before, after) => {
      if (user === owner) return after
      let result = before
      const seen = seenByOthers(user, before)
      for (const list of Object.keys({ ...seen, ...childrenOf(after) })) {
        const entries = valueAt(after, [list])
        if (isDeepStrictEqual(entries, valueAt(seen, [list]))) continue
        const changed = changedList(
          user,
          owner,
          list,
          Object.values(childrenOf(valueAt(before, [list]))),
          Object.values(childrenOf(entries)),
        )
        if (!changed) return undefined
        result = withValue(result, [list], changed.length ? Object.fromEntries(changed.entries()) : null)
      }
      return result
    },
  },
}

export const ruleOf = (collection: string | undefined) =>
  collection !== undefined && Object.hasOwn(rules, collection) ? rules[collection] : undefined
