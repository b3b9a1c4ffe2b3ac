/*
 * Takes a leaving person's name out of their conversations, which stay with the other party. The
 * lists of buying and selling lead to the messages, so they are read before the same write clears
 * them along with the blocks.
 */
import { otherParty } from '@/features/chat/chatKey'
import { paths } from '@/features/chat/paths'
import { childrenOf, pathOf, valueAt } from '../../chat/values'
import type { Leaving } from '../../leaving'
import { deletedName } from '../accounts/emptyAccount'
import { entriesAt } from './rooms'

export const chatLeaving: Leaving = {
  erases: ['notice.sender_id'],
  /** The other party keeps the conversation. The person's own lists of conversations and blocks go. */
  leave({ chat }, { user_id }) {
    // Entries that aren't conversations of this person are passed over. In the others only
    // messages written by this person are renamed, so the other party's keep their name.
    const names = [paths.buying, paths.selling]
      .flatMap((list) => entriesAt(chat, list(user_id)))
      .filter((key): key is string => otherParty(key, user_id) !== null)
      .flatMap((key) =>
        Object.entries(childrenOf(chat.read(pathOf(paths.messages(key)))))
          .filter(([, message]) => valueAt(message, ['user', '_id']) === user_id)
          .map(([number]) => ({ path: pathOf(`${paths.message(key, Number(number))}/user/name`), value: deletedName })),
      )
    const lists = [paths.buying, paths.selling, paths.blocked, paths.blockedBy].map((list) => list(user_id))
    chat.write([...names, ...lists.map((list) => ({ path: pathOf(list), value: null }))])
  },
}
