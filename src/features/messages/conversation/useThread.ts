import { useEffect, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { attendConversation } from '@/features/chat/attendConversation'
import { conversationRead } from '@/features/chat/chatSlice'
import { readEarlierMessages } from '@/features/chat/readConversation'
import type { NumberedMessage } from '@/features/chat/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useIsAppActive } from '@/toolkit/screens/useIsAppActive'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { joinMessages } from './threadRules'

/** The messages of a conversation, oldest first, or null until they are known. They are live while the user sees them. */
export function useThread(key: string) {
  const dispatch = useAppDispatch()
  const [messages, setMessages] = useState<NumberedMessage[] | null>(null)
  const [isOtherOnline, setOtherOnline] = useState(false)
  const [problem, setProblem] = useState<'offline' | 'failed'>()
  const isShown = useIsShown()
  const isAppActive = useIsAppActive()
  const attends = isShown && isAppActive && problem !== 'failed'

  useEffect(() => {
    if (!attends) return
    return attendConversation(key, {
      onMessages: (newest) => {
        setProblem(undefined)
        setMessages((shown) => joinMessages(shown ?? [], newest))
      },
      onPresence: setOtherOnline,
      onRead: () => dispatch(conversationRead(key)),
      onProblem: setProblem,
    })
  }, [attends, dispatch, key])

  const [loadEarlier] = useSubmit(async () => {
    const first = messages?.[0]?.number
    const earlier = first ? await readEarlierMessages(key, first) : []
    setMessages((shown) => shown && joinMessages(shown, earlier))
  })

  return { messages, isOtherOnline, problem, loadEarlier, retry: () => setProblem(undefined) }
}
