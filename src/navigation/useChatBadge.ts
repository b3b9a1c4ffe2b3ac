import { slot } from '@/core/slots'
import { useAppSelector } from '@/core/store/hooks'
import type { AppState } from '@/core/store/state'

declare module '@/core/slots' {
  interface Slots {
    /** How many things wait behind the chat button. The badge shows the sum. */
    chatBadge: (state: AppState) => number
  }
}

/** The count on the way to the chats, be that the header's button or a tab. */
export const useChatBadge = () =>
  useAppSelector((state) => slot('chatBadge').reduce((sum, count) => sum + count(state), 0))
