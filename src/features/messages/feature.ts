import type { Feature } from '@/navigation/registry'
import { messageDraftReducer } from './messageDraftSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** `jumpTo` is the index of the tab to open. */
    chatScreen: { jumpTo?: number } | undefined
    /** `str` is the key of the conversation. Open it with `openConversation`. */
    chatDetailScreen: { str: string }
  }
}

export const messages = {
  routes: {
    chatScreen: () => import('./screens/ChatScreen'),
    chatDetailScreen: () => import('./screens/ChatDetailScreen'),
  },
  ids: { chatDetailScreen: 'str' },
  slices: { messageDraft: messageDraftReducer },
  flows: [
    {
      drafts: ['messageDraft'],
      begins: { chatDetailScreen: () => true },
      lastsFor: ({ str }) => `message in ${str}`,
    },
  ],
} satisfies Feature
