import type { Feature } from '@/navigation/registry'
import { chatReducer } from './chatSlice'

/** Conversations, as far as other features need them. Their screens are the feature `messages`. */
export const chat = {
  slices: { chat: chatReducer },
  slots: {
    chatBadge: (state) => state.chat.newMessagesNumber,
    openConversation: (state) => state.chat.currentStr,
  },
} satisfies Feature
