import { useRef } from 'react'
import { useUser } from '@/core/store/hooks'
import { readChatKey } from '@/features/chat/chatKey'
import type { Person } from '@/features/people/types'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { ToastHost } from '@/toolkit/ui/overlays/ToastHost'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { Text } from '@/toolkit/ui/text/Text'
import { Bubble } from './Bubble'
import { Composer } from './Composer'
import { MessageList } from './MessageList'
import type { MessageListHandle } from './messageListProps'
import { stockReply } from './threadRules'
import type { useThread } from './useThread'

interface Props {
  str: string
  thread: ReturnType<typeof useThread>
  other: Person
  /** Why nobody would read an answer. Null while somebody does. */
  closedBecause: string | null
}

/** The messages, and the composer below them. */
export function Thread({ str, thread, other, closedBecause }: Props) {
  const userId = useUser()?.user_id ?? ''
  const { messages, problem, loadEarlier, retry } = thread
  const isShown = useIsShown()
  const list = useRef<MessageListHandle>(null)

  return (
    <>
      <Column fill ground="page" justify="center" style={{ overflow: 'hidden' }}>
        {messages && problem !== 'failed' ? (
          <MessageList ref={list} messages={messages} onStartReached={loadEarlier}>
            {(message) => <Bubble message={message} from={message.user._id === userId ? undefined : other} />}
          </MessageList>
        ) : problem ? (
          <StateNote kind={problem} onRetry={problem === 'failed' ? retry : undefined} />
        ) : (
          <Spinner size="large" />
        )}
        {isShown && <ToastHost atTop />}
      </Column>
      {closedBecause ? (
        <BottomBar justify="center">
          <Text color="secondary">{closedBecause}</Text>
        </BottomBar>
      ) : (
        <Composer
          str={str}
          suggestion={messages ? stockReply(messages, userId, readChatKey(str)?.sellerId === userId) : ''}
          onSent={() => list.current?.showNewest()}
        />
      )}
    </>
  )
}
