import { useState } from 'react'
import { useSubmit } from '@/toolkit/forms/useSubmit'

/** An answer to a reply goes to the comment that holds it, so the box may stand under another row than its parent. */
interface Target {
  parentId: string
  rowId: string
}

/** What is being written in a thread's main box and in its one reply box. */
export function useDrafts(add: (text: string, parentId: string) => Promise<boolean>) {
  const [main, setMain] = useState('')
  const [reply, setReply] = useState<(Target & { text: string }) | null>(null)

  // While a reply box is open, the main box replies too.
  const [send, isSending] = useSubmit(async (text: string) => {
    if (text === '' || !(await add(text, reply?.parentId ?? ''))) return
    // What has been typed since stays.
    setMain((now) => (now === main ? '' : now))
    setReply((now) => (now === reply ? null : now))
  })

  return {
    main,
    setMain,
    reply,
    openReply: (target: Target) => setReply((now) => ({ ...target, text: now?.text ?? '' })),
    closeReply: () => setReply(null),
    setReplyText: (text: string) => setReply((now) => now && { ...now, text }),
    send,
    isSending,
  }
}
