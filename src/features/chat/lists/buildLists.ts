import { foundNothing, toOutcome, unanswered, type Outcome } from '@/core/api/answer'
import { configVicinora } from '@/core/config'
import { Disconnected, type ChatDatabase } from '@/platform/chatDatabase'
import { mediaOf } from '@/toolkit/rules/media'
import { givenText } from '@/toolkit/rules/presence'
import { otherParty, readChatKey } from '../chatKey'
import { connection, toastFor } from '../database/connection'
import { isArchivedFor, isPresent, readList, readNewestMessage } from '../database/reads'
import { paths } from '../paths'
import { getChatProductUserDetails } from '../requests'
import type { ChatDetailsRecord, ChatFilter, ChatListItem, ChatLists } from '../types'

/** A conversation that belongs into at least one list. */
interface Listed {
  key: string
  productId: string
  other: string
  filters: ChatFilter[]
}

/**
 * The lists are kept nowhere: the database knows the conversations, and the server their products and people. The first time
 * after a start, it also leaves the conversations in which the user still seems to be.
 */
export async function buildLists(user: string, isFirst: boolean): Promise<Outcome<ChatLists>> {
  try {
    const db = await connection()
    const listed = await readListed(db, user)
    if (isFirst) for (const { key } of listed) void leave(db, key, user).catch(() => {})
    const details = await askDetails(listed)
    if (!details.ok) return { ...details, data: null }

    // Messages and counters are read last, so that a slow server can't make them stale.
    const rows = await Promise.all(listed.map(({ key }, place) => readRow(db, key, user, details.data?.[place])))
    const list = (filter: ChatFilter) =>
      listed
        .flatMap(({ filters }, place) => (filters.includes(filter) && rows[place]) || [])
        .sort((a, b) => b.sentAt - a.sentAt)
    const data = {
      all: list('all'),
      buying: list('buying'),
      selling: list('selling'),
      archived: list('archived'),
      blocked: list('blocked'),
    }
    return toOutcome({ status: true, data })
  } catch (error) {
    return unanswered(error instanceof Disconnected ? 'offline' : 'status', (await toastFor(error)).text)
  }
}

/**
 * An earlier version of the app stayed "ONLINE" in the conversation in which it was closed, where new messages then neither
 * count nor push. Whoever is really there says so again, see `attendConversation`.
 */
async function leave(db: ChatDatabase, key: string, user: string) {
  if (await isPresent(db, key, user)) await db.write({ [paths.presence(key, user)]: 'OFFLINE' })
}

async function readListed(db: ChatDatabase, user: string): Promise<Listed[]> {
  const [buying, selling, blocked, blockedBy] = await Promise.all([
    readList(db, paths.buying(user)),
    readList(db, paths.selling(user)),
    readList(db, paths.blocked(user)),
    readList(db, paths.blockedBy(user)),
  ])

  async function sortIn(key: string): Promise<Listed[]> {
    const productId = readChatKey(key)?.productId
    const other = otherParty(key, user)
    if (!productId || !other) return []
    const [hidden, isArchived] = await Promise.all([db.read(paths.hidden(key, user)), isArchivedFor(db, key, user)])

    const filters: ChatFilter[] = []
    if (isArchived) filters.push('archived')
    if (blocked.includes(other)) filters.push('blocked')
    if (!filters.length && !blockedBy.includes(other)) filters.push('all', buying.includes(key) ? 'buying' : 'selling')
    return hidden !== '1' && filters.length ? [{ key, productId, other, filters }] : []
  }
  return (await Promise.all([...new Set([...buying, ...selling])].map(sortIn))).flat()
}

const mostInOneRequest = 500

/** One item for each conversation, in their order. */
async function askDetails(listed: Listed[]): Promise<Outcome<(ChatDetailsRecord | null)[]>> {
  const { chat_updated: takesMany } = configVicinora
  const size = takesMany ? mostInOneRequest : 1
  const groups = Array.from({ length: Math.ceil(listed.length / size) }, (_, n) =>
    listed.slice(n * size, (n + 1) * size),
  )
  const outcomes = await Promise.all(
    groups.map((group) =>
      getChatProductUserDetails({
        user_id: group.map(({ other }) => other).join(','),
        product_id: group.map(({ productId }) => productId).join(','),
        ...(takesMany && { multiple: '1' }),
      }),
    ),
  )
  const failed = outcomes.find((outcome) => !outcome.ok && !foundNothing(outcome))
  if (failed) return { ...failed, data: null }
  // What isn't found keeps its place, or the next conversations would get each other's names.
  const data = groups.map((group, n) => {
    const found = [outcomes[n]!.data].flat()
    return group.map((_, place) => found[place] ?? null)
  })
  return toOutcome({ status: true, data: data.flat() })
}

async function readRow(
  db: ChatDatabase,
  key: string,
  user: string,
  details: ChatDetailsRecord | null | undefined,
): Promise<ChatListItem | undefined> {
  const { productDetails: product, userDetails: person } = details ?? {}
  if (!product || !person) return undefined
  const [newest, unread] = await Promise.all([readNewestMessage(db, key), db.read(paths.unread(key, user))])
  if (!newest) return undefined
  return {
    str: key,
    name: givenText(person.first_name),
    profileImage: givenText(person.profile),
    product: { name: givenText(product.name), media: mediaOf(product).slice(0, 1) },
    message: newest.text,
    sentAt: newest.createdAt,
    newNumber: Number(unread) || 0,
  }
}
