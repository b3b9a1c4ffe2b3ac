/*
 * Plants sample conversations between the demo people, with unread messages, marks and blocks.
 * Each entry names a listing and its two people, and planting turns these into a chat key, writes
 * the lines with times counted back from now, and then sets the mark. The listings have to be
 * there first, which is why this seed comes after the products. A conversation that already has
 * messages is left as it is.
 */
import { chatKey } from '@/features/chat/chatKey'
import { ChatStore } from '../../chat/chatStore'
import type { Seed } from '../../storage/seed'
import { hour, minute } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import { demoProducts } from '../product/demo/demoProducts'
import { listingNamed } from '../product/demo/listingNamed'
import { addMessage, raiseCounter, setBlocked, setMark, type Mark } from './rooms'

interface Conversation {
  /** The listing's name. */
  about: string
  seller: Neighbour
  buyer: Neighbour
  /** When its last message was written. */
  hoursAgo: number
  /**
   * Oldest first. The times are worked out from the position in this list.
   */
  lines: [from: 'seller' | 'buyer', text: string][]
  /** How many of the last messages their receiver hasn't seen. */
  unread?: number
  /**
   * The mark and the one person for whom it is set. The other party has none from here.
   */
  mark?: [Mark, Neighbour]
}

const isAvailable: Conversation['lines'][number] = ['buyer', 'Hi, is this still available ?']

/**
 * The people have to fit the listing: `seller` must be the one who owns the product called
 * `about`, or planting stops with an error.
 */
const conversations: Conversation[] = [
  {
    about: 'Hand-thrown stoneware teapot',
    seller: 'theo',
    buyer: 'amara',
    hoursAgo: 3,
    lines: [
      isAvailable,
      ['seller', 'Yes, it is available'],
      ['buyer', 'Lovely. How much does it hold? We are four at breakfast.'],
      ['seller', 'A little over a litre, so four good cups. And the spout doesn’t drip, I test each one.'],
      ['buyer', 'Could I come and look at it on Saturday?'],
      ['seller', 'Of course. The garage is open from ten.'],
    ],
  },
  {
    about: 'Steel city bike, three gears',
    seller: 'oliver',
    buyer: 'amara',
    hoursAgo: 1,
    lines: [
      ['buyer', 'Hello! Would the frame fit someone of 5 ft 6?'],
      ['seller', 'It should, with the saddle two fingers down.'],
      ['seller', 'Come by and ride it round the block, if you like.'],
    ],
    unread: 2,
  },
  {
    about: 'Cast-iron pan, well seasoned',
    seller: 'amara',
    buyer: 'lucia',
    hoursAgo: 5,
    lines: [isAvailable, ['seller', 'Yes, it is available'], ['buyer', 'Does it sit flat on an induction hob?']],
    unread: 1,
  },
  {
    about: 'Paella pan for six',
    seller: 'amara',
    buyer: 'samuel',
    hoursAgo: 50,
    lines: [
      ['buyer', 'How wide is it across?'],
      ['seller', 'Fifteen inches, without the handles.'],
      ['buyer', 'Thanks, I’ll measure my grill tonight.'],
    ],
  },
  {
    about: 'Tulip bulbs, mixed colours',
    seller: 'ingrid',
    buyer: 'amara',
    hoursAgo: 430,
    lines: [
      ['buyer', 'Is it too late to plant these?'],
      ['seller', 'Not as long as the spade goes in. Three times as deep as the bulb is tall.'],
      ['buyer', 'Good to know, thank you!'],
    ],
    mark: ['archived', 'amara'],
  },
  {
    about: 'Enamel stew pot',
    seller: 'amara',
    buyer: 'eli',
    hoursAgo: 200,
    lines: [
      ['buyer', '$10 and you bring it over.'],
      ['seller', 'Sorry, I can’t go that low.'],
      ['buyer', '$11. Last offer.'],
    ],
  },
  {
    about: 'Wooden step ladder',
    seller: 'henry',
    buyer: 'amara',
    hoursAgo: 300,
    lines: [isAvailable, ['seller', 'It is promised to my brother-in-law until Friday.']],
  },
  {
    about: 'Merino scarf',
    seller: 'priya',
    buyer: 'amara',
    hoursAgo: 700,
    lines: [
      ['buyer', 'Is it more red or more rust?'],
      ['seller', 'Rust, in daylight.'],
    ],
    mark: ['hidden', 'amara'],
  },
  {
    about: 'Glazed mixing bowl with spoon',
    seller: 'theo',
    buyer: 'grace',
    hoursAgo: 7,
    lines: [isAvailable],
    unread: 1,
  },
  {
    about: 'Hand-painted amphora',
    seller: 'theo',
    buyer: 'nadia',
    hoursAgo: 28,
    lines: [
      ['buyer', 'Is it watertight, or for dried flowers only?'],
      ['seller', 'Glazed inside, so it holds water.'],
      ['buyer', 'Wonderful. Let me find a corner for it first.'],
    ],
  },
  {
    about: 'Dry firewood, per crate',
    seller: 'henry',
    buyer: 'theo',
    hoursAgo: 96,
    lines: [
      ['buyer', 'Is there any pine in it? It’s for a kiln.'],
      ['seller', 'Oak and ash only, two summers dry.'],
    ],
  },
]

/**
 * The first person blocks the second. The direction matters: henry has blocked amara, and she
 * hasn't blocked him.
 */
const blocks: [who: Neighbour, whom: Neighbour][] = [
  ['amara', 'eli'],
  ['henry', 'amara'],
]

const betweenMessages = 7 * minute

export const demoConversations: Seed = {
  name: 'conversations',
  after: [demoProducts],
  plant(db) {
    const chat = new ChatStore(db)
    // What remains in `names` is the seller and the buyer. Without `unread`, none of the messages
    // count as unseen.
    for (const { about, hoursAgo, lines, unread = 0, mark, ...names } of conversations) {
      const [seller, buyer] = [people[names.seller], people[names.buyer]]
      // The look-up goes by name and seller, because ids aren't written down in the list above. A
      // misspelt name is reported at once rather than leaving a conversation without its product.
      const product = listingNamed(db, about, seller.user_id)
      if (!product) throw new Error(`${seller.first_name} doesn’t sell “${about}”.`)
      const key = chatKey({ productId: product.product_id, sellerId: seller.user_id, buyerId: buyer.user_id })
      // In a database that people have lived in, these two may be talking already.
      if (chat.messageCount(key)) continue

      lines.forEach(([from, text], index) => {
        const [sender, receiver] = from === 'seller' ? [seller, buyer] : [buyer, seller]
        // How many messages come after this one, so 0 for the last.
        const following = lines.length - 1 - index
        // The last message lies exactly `hoursAgo` back and each earlier one seven minutes before
        // the next. Of six lines with `hoursAgo: 3`, the first has five following and is 35
        // minutes older, at 3 hours 35 minutes ago.
        const createdAt = Date.now() - hoursAgo * hour - following * betweenMessages
        // With three lines and `unread: 2`, the first has two following and is read, while the
        // other two have one and none and stay unread.
        addMessage(chat, key, sender, text, { createdAt, read: following >= unread })
        // The counter goes up once for each unread message, so it agrees with the read flags. It
        // belongs to the receiver of that line, so unread lines from both sides would raise the
        // counters of both people.
        if (following < unread) raiseCounter(chat, key, receiver.user_id)
      })
      if (mark) setMark(chat, key, mark[0], people[mark[1]].user_id, true)
    }
    // Blocks lie between people and not in a conversation, so they are also set for a pair whose
    // conversation was skipped above.
    for (const [who, whom] of blocks) setBlocked(chat, people[who].user_id, people[whom].user_id, true)
  },
}
