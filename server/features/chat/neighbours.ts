/** The console's buttons for what people do in a conversation. */
import { readChatKey } from '@/features/chat/chatKey'
import type { ChatStore } from '../../chat/chatStore'
import type { ConsoleAction, NextStep } from '../../console/consoleAction'
import type { Resources } from '../../resources'
import { timestamp } from '../../storage/database'
import { canLogIn, firstNameOf } from '../accounts/playedPeople'
import { publicUser } from '../people/publicUser'
import { pushChatMessage } from './notices'
import { addMessage, hasBlocked, hasMark, isPresent, lastMessage, raiseCounter, setBlocked, setMark } from './rooms'
import type { Mark, Speaker } from './rooms'

/** A conversation, seen by one of its two people. */
interface Side {
  key: string
  me: Speaker
  other: Speaker
  product: string
}

/** The latest ones. Each has two sides, at which several buttons look. */
const mostConversations = 100

/**
 * Gives each conversation twice, once from the seller's side and once from the buyer's. It is left
 * out altogether if its key can't be read or if a person or the product isn't found, because the
 * labels need all three names.
 */
function sides({ db, chat }: Resources): Side[] {
  return chat.latestRooms(mostConversations).flatMap((key) => {
    const parties = readChatKey(key)
    if (!parties) return []
    const [seller, buyer] = [publicUser(db, parties.sellerId), publicUser(db, parties.buyerId)]
    const product = db.get<{ name: string }>('SELECT name FROM product WHERE product_id = ?', parties.productId)?.name
    if (!seller || !buyer || !product) return []
    return [
      { key, me: seller, other: buyer, product },
      { key, me: buyer, other: seller, product },
    ]
  })
}

/**
 * The id holds both the person and the key, since the key alone would be the same for both sides.
 */
const inConversation = ({ key, me, other, product }: Side) => ({
  id: `${me.user_id} in ${key}`,
  label: `${me.first_name}, with ${other.first_name} about “${product}”`,
})

/**
 * The id leaves out the conversation, because a block holds between two people wherever they talk.
 */
const towardsPerson = ({ me, other }: Side) => ({
  id: `${me.user_id} to ${other.user_id}`,
  label: `${me.first_name} → ${other.first_name}`,
})

/**
 * Builds a console action from three parts: how a side is named, whether the action is possible
 * for it, and what it does. `nextStep` is for actions that somebody may be waiting for.
 */
function button(
  label: string,
  choiceOf: typeof inConversation,
  isPossible: (chat: ChatStore, side: Side) => boolean,
  act: (resources: Resources, side: Side) => void,
  nextStep?: (resources: Resources, side: Side) => NextStep | undefined,
): ConsoleAction {
  return {
    person: 'Neighbour',
    label,
    choices(resources) {
      const choices = sides(resources)
        .filter((side) => isPossible(resources.chat, side))
        .map((side) => ({ ...choiceOf(side), waits: nextStep?.(resources, side) }))
      // Two people with three conversations give the same block choice three times. Keyed by id,
      // one of them is left.
      const eachOnce = new Map(choices.map((choice) => [choice.id, choice]))
      return [...eachOnce.values()].sort((a, b) => a.label.localeCompare(b.label))
    },
    run(resources, id) {
      // The sides are read anew, and the id has to come out the same as when it was offered. If
      // its conversation is no longer among the latest, nothing happens. For a block the first
      // match will do, as only the two people count.
      const side = sides(resources).find((candidate) => choiceOf(candidate).id === id)
      if (side) act(resources, side)
    },
  }
}

/** Nobody hears of a conversation that they have archived, or of a person whom they have blocked. */
const hasShut = (chat: ChatStore, key: string, one: Speaker, other: Speaker) =>
  hasBlocked(chat, one.user_id, other.user_id) || hasMark(chat, key, 'archived', one.user_id)

/** Set while the last word is the other's, and nobody can log in to answer it. */
function openQuestion({ db, chat }: Resources, { key, me, other, product }: Side): NextStep | undefined {
  const last = lastMessage(chat, key)
  // A conversation without messages has no last one and ends here too.
  if (last?.user._id !== other.user_id || canLogIn(db, me.user_id)) return undefined
  const title = `${product}, for ${firstNameOf(db, other.user_id)}`
  return { title, step: `${firstNameOf(db, me.user_id)} answers the message`, at: timestamp(last.createdAt) }
}

const answers = ['That sounds good to me.', 'Would tomorrow afternoon suit you?', 'Thank you, see you then!']

function answer(resources: Resources, { key, me, other }: Side) {
  const { chat } = resources
  // The number of messages so far picks the text: 6 gives the first answer and 7 the second. It
  // has to be read before the new message is added, or the choice shifts by one.
  const text = answers[chat.messageCount(key) % answers.length] ?? ''
  addMessage(chat, key, me, text)
  // The message is kept in any case. Here the question is whether the receiver has shut out the
  // speaker, while the button asks the reverse: whether the speaker has.
  if (isPresent(chat, key, other.user_id) || hasShut(chat, key, other, me)) return
  raiseCounter(chat, key, other.user_id)
  pushChatMessage(resources, key, me, other.user_id, `Message from ${me.first_name} - ${text}`)
}

/**
 * The button is offered only where the state differs from the one it sets, so blocking and
 * unblocking never show for the same pair in the same direction.
 */
const blocking = (label: string, isBlocked: boolean) =>
  button(
    label,
    towardsPerson,
    (chat, { me, other }) => hasBlocked(chat, me.user_id, other.user_id) !== isBlocked,
    ({ chat }, { me, other }) => setBlocked(chat, me.user_id, other.user_id, isBlocked),
  )

/**
 * The mark belongs to one person, so archiving on one side leaves the choice open for the other.
 */
const marking = (label: string, mark: Mark, isSet: boolean) =>
  button(
    label,
    inConversation,
    (chat, { key, me }) => hasMark(chat, key, mark, me.user_id) !== isSet,
    ({ chat }, { key, me }) => setMark(chat, key, mark, me.user_id, isSet),
  )

export const neighbourActions = [
  button(
    'Answer in a conversation',
    inConversation,
    (chat, { key, me, other }) => !hasShut(chat, key, me, other),
    answer,
    openQuestion,
  ),
  blocking('Block a person', true),
  blocking('Unblock a person', false),
  marking('Archive a conversation', 'archived', true),
  marking('Unarchive a conversation', 'archived', false),
  marking('Hide a conversation', 'hidden', true),
]
