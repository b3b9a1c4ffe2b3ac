import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { chatReducer } from './chatSlice'

const laterRoutes = later('Chat', 'chatDetailScreen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof laterRoutes> {
    /** `str` is the key of the conversation. */
    chatDetailScreen: { str: string }
    /** `jumpTo` is the index of the tab to open. */
    chatScreen: { jumpTo?: number } | undefined
  }
}

export const chat = {
  routes: { ...laterRoutes, chatScreen: () => import('./screens/ChatScreen') },
  ids: { chatDetailScreen: 'str' },
  slices: { chat: chatReducer },
  slots: {
    chatBadge: (state) => state.chat.newMessagesNumber,
    openConversation: (state) => state.chat.currentStr,
  },
} satisfies Feature
