import type { ReactElement, Ref } from 'react'
import type { NumberedMessage } from '@/features/chat/types'

export interface MessageListHandle {
  showNewest(): void
}

export interface MessageListProps {
  /** Oldest first. */
  messages: NumberedMessage[]
  children: (message: NumberedMessage) => ReactElement
  /** The user has scrolled close to the oldest of them. */
  onStartReached: () => void
  ref: Ref<MessageListHandle>
}
