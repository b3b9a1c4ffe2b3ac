import { nanoid } from '@reduxjs/toolkit'
import { useState } from 'react'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import type { Comment } from '../types'

/** An answer to a reply goes to the comment that holds it, so the box may stand under another row than its parent. */
interface Target {
  parentId: string
  rowId: string
}

/** What a box holds. Each change makes it another text: only one that still stands there can be sent again. */
interface Written {
  text: string
  name: string
}

const write = (text: string): Written => ({ text, name: nanoid() })

/** What is being written in a thread's main box and in its one reply box. */
export function useDrafts(
  comments: readonly Comment[],
  add: (text: string, parentId: string, name: string) => Promise<boolean>,
) {
  const [main, setMain] = useState(() => write(''))
  const [begun, setReply] = useState<(Target & Written) | null>(null)
  // The box goes with its row, so that the main box never answers what is gone, and it comes back with it.
  const hasRow = comments.some((comment) => [comment, ...comment.replies].some(({ id }) => id === begun?.rowId))
  const reply = hasRow ? begun : null

  // While a reply box is open, the main box replies too.
  const [send, isSending] = useSubmit(async ({ text, name }: Written) => {
    if (!text.trim() || !(await add(text, reply?.parentId ?? '', name))) return
    // What stands in the other box stays, and so does what has been typed since.
    setMain((now) => (now.name === name ? write('') : now))
    setReply((now) => (now === begun && (!now?.text || now.name === name) ? null : now))
  })

  useDiscardGuard(main.text !== '' || !!reply?.text)

  return {
    main,
    setMain: (text: string) => setMain(write(text)),
    reply,
    openReply: (target: Target) => setReply((now) => ({ ...target, ...write(now?.text ?? '') })),
    setReplyText: (text: string) => setReply((now) => now && { ...now, ...write(text) }),
    send,
    isSending,
  }
}
