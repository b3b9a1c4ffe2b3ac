import { chatKey } from '@/features/chat/chatKey'
import type { ChatMessage } from '@/features/chat/types'
import { people, type Neighbour } from '../../server/features/accounts/demoPeople'
import { addMessage, raiseCounter, setBlocked } from '../../server/features/chat/rooms'
import type { TestBackend } from '../../server/testing'

const idOf = (name: Neighbour) => people[name].user_id

/** A conversation as the back-end keeps it, for tests, flows and measures to prepare and to check. It knows no rules. */
export class TestConversation {
  readonly key: string
  readonly productId: string

  /** It is about the seller's first listing. */
  constructor(
    private readonly backend: TestBackend,
    private readonly seller: Neighbour,
    private readonly buyer: Neighbour,
  ) {
    const sql = 'SELECT product_id FROM product WHERE user_id = ? ORDER BY rowid'
    this.productId = backend.db.get<{ product_id: string }>(sql, idOf(seller))?.product_id ?? ''
    this.key = chatKey({ productId: this.productId, sellerId: idOf(seller), buyerId: idOf(buyer) })
  }

  room = () => this.backend.chat.read(['CHATROOMS', this.key])
  messages = () => Object.values(this.child('MESSAGES') ?? {}) as ChatMessage[]
  texts = () => this.messages().map(({ text }) => text)
  unreadOf = (name: Neighbour) => Number(this.child(`NEW_MESSAGES_${idOf(name)}`))
  /** In all their conversations. */
  allUnreadOf = (name: Neighbour) =>
    [...this.listOf(name, 'SELLING_IDS'), ...this.listOf(name, 'BUYING_IDS')]
      .map((key) => Number(this.backend.chat.read(['CHATROOMS', String(key), `NEW_MESSAGES_${idOf(name)}`])))
      .reduce((sum, count) => sum + count, 0)
  presenceOf = (name: Neighbour) => this.child(idOf(name))
  listOf = (name: Neighbour, list: string) => Object.values(this.backend.chat.read(['CHATID', idOf(name), list]) ?? {})

  /** The texts of the pushes about this conversation, oldest first. */
  pushesTo = (name: Neighbour) =>
    this.backend.outbox
      .list()
      .filter(({ push }) => push?.user_id === idOf(name) && push.payload.data.type?.includes(this.key))
      .map(({ push }) => push?.payload.body)
      .reverse()

  /** Writes a child of the room, or something below one. */
  set(path: string, value: unknown) {
    this.backend.chat.write([{ path: ['CHATROOMS', this.key, ...path.split('/')], value }])
  }

  /** Adds a message, as unread unless it has been `seen`. */
  say(name: Neighbour, text: string, { seen = false, createdAt = Date.now() } = {}) {
    addMessage(this.backend.chat, this.key, people[name], text, { createdAt, read: seen })
    if (!seen) raiseCounter(this.backend.chat, this.key, this.otherThan(name))
  }

  /** One of the two blocks the other. */
  block = (by: Neighbour) => setBlocked(this.backend.chat, idOf(by), this.otherThan(by), true)

  private child = (name: string) => this.backend.chat.read(['CHATROOMS', this.key, name])
  private otherThan = (name: Neighbour) => idOf(name === this.seller ? this.buyer : this.seller)
}
