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
  const [typed, setTyped] = useState(() => write(''))
  const [begun, setReply] = useState<(Target & Written) | null>(null)
  // Where its row has gone, the reply stands below the comment that held it, and without that too in the main box.
  const rows = comments.flatMap((comment) => [comment.id, ...comment.replies.map(({ id }) => id)])
  const rowId = begun && [begun.rowId, begun.parentId].find((id) => rows.includes(id))
  const reply = begun && rowId ? { ...begun, rowId } : null
  const hasMoved = !!begun?.text && !reply
  const main = hasMoved
    ? { text: [typed.text, begun.text].filter(Boolean).join(' '), name: typed.name + begun.name }
    : typed

  const setMain = (written: Written) => {
    setTyped(written)
    if (!reply) setReply(null)
  }

  // While a reply box is open, the main box replies too.
  const [send, isSending] = useSubmit(async ({ text, name }: Written) => {
    if (hasMoved) setMain(main)
    if (!text.trim() || !(await add(text, reply?.parentId ?? '', name))) return
    // What stands in the other box stays, and so does what has been typed since.
    setTyped((now) => (now.name === name ? write('') : now))
    setReply((now) => (now === begun && (!now?.text || now.name === name) ? null : now))
  })

  useDiscardGuard(main.text !== '' || !!reply?.text)

  return {
    main,
    setMain: (text: string) => setMain(write(text)),
    hasMoved,
    reply,
    openReply: (target: Target) => setReply((now) => ({ ...target, ...write(now?.text ?? '') })),
    setReplyText: (text: string) => setReply((now) => now && { ...now, ...write(text) }),
    send,
    isSending,
  }
}
