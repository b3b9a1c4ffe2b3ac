import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import type { TextInputInstance, ViewInstance } from 'react-native'
import { useUser } from '@/core/store/hooks'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { guardLastTap } from '@/toolkit/taps/TapGuard'
import { edge } from '@/toolkit/theme/tokens'
import { callKeyboard } from '@/toolkit/ui/keyboard/callKeyboard'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { CommentBox } from './comments/CommentBox'
import { CommentRow } from './comments/CommentRow'
import { DeleteDialog } from './comments/DeleteDialog'
import { ThreadPage } from './comments/ThreadPage'
import { useComments } from './comments/useComments'
import { useDrafts } from './comments/useDrafts'
import type { CommentSource } from './CommentSource'
import type { Comment } from './types'

interface Props {
  source: CommentSource
  /** With the main box `above`, the thread is a section of a page that scrolls. With it `below`, it fills its screen. */
  box: 'above' | 'below'
  startsInField?: boolean
  asksBeforeDeleting?: boolean
  /** Without it, an empty thread shows only its box. */
  emptyText?: string
  /** Called after each change, with the number of published comments and replies. */
  onCount?: (count: number) => void
  /** The main box, for a button elsewhere on the page that leads there. */
  boxRef?: Ref<TextInputInstance>
}

const pictureSize = { comment: 50, reply: 32 }

/** The comments of an item with their replies, and the boxes to write them. It reaches from edge to edge. */
export function CommentThread({ source, box, startsInField, asksBeforeDeleting, emptyText, onCount, boxRef }: Props) {
  const user = useUser()
  const requireLogin = useRequireLogin()
  const { request, comments, lastWritten, isBarred, add, remove } = useComments(source, onCount)
  const { main, setMain, hasMoved, reply, openReply, setReplyText, send, isSending } = useDrafts(comments, add)
  const [idToDelete, setIdToDelete] = useState<string | null>(null)
  const replyBox = useRef<ViewInstance>(null)
  const replyInput = useRef<TextInputInstance>(null)

  const mainInput = useRef<TextInputInstance>(null)
  useImperativeHandle(boxRef, () => mainInput.current!)
  // Whoever was writing a reply sees where it stands now.
  useEffect(() => {
    if (hasMoved) mainInput.current?.focus()
  }, [hasMoved])

  const sending = { busy: isSending, disabled: isBarred }

  function deleteNow(id: string) {
    setIdToDelete(null)
    // The next row moves up, perhaps with a bin of its own.
    guardLastTap()
    void remove(id)
  }

  const row = (comment: Comment, parentId: string) => {
    const { id, author } = comment
    const isAnswered = reply?.rowId === id
    const answer = () => (isAnswered ? callKeyboard(replyInput.current) : openReply({ parentId, rowId: id }))
    const onDelete = () => (asksBeforeDeleting ? setIdToDelete(id) : deleteNow(id))
    return (
      <Column key={id} gap={8} style={id !== parentId && { marginLeft: pictureSize.comment + 12 }}>
        <CommentRow
          comment={comment}
          pictureSize={id === parentId ? pictureSize.comment : pictureSize.reply}
          onReply={isBarred ? undefined : () => requireLogin(answer)}
          onDelete={author.user_id === user?.user_id ? onDelete : undefined}
        />
        {isAnswered && (
          <Row ref={replyBox}>
            <CommentBox
              withPicture
              inputRef={replyInput}
              autoFocus
              replyTo={author.first_name}
              value={reply.text}
              onChange={setReplyText}
              onSend={() => send(reply)}
              {...sending}
            />
          </Row>
        )}
      </Column>
    )
  }

  const list =
    comments.length > 0 ? (
      <Column gap={16} pad={edge}>
        {comments.flatMap((comment) => [comment, ...comment.replies].map((one) => row(one, comment.id)))}
      </Column>
    ) : (
      <Placeholder request={request} skeleton={<SkeletonRows rows={3} pictureSize={40} />}>
        {emptyText !== undefined && <StateNote kind="empty" icon="message-circle" text={emptyText} />}
      </Placeholder>
    )
  const mainBox = (
    <CommentBox
      withPicture={box === 'above'}
      inputRef={mainInput}
      autoFocus={startsInField}
      value={main.text}
      onChange={setMain}
      onSend={() => send(main)}
      {...sending}
    />
  )

  return (
    <>
      {box === 'above' ? (
        <Column>
          <Row padX={edge}>{mainBox}</Row>
          {list}
        </Column>
      ) : (
        <ThreadPage writtenId={lastWritten?.id} replyBox={replyBox} repliedId={reply?.rowId} mainBox={mainBox}>
          {list}
        </ThreadPage>
      )}
      <DeleteDialog
        visible={idToDelete !== null}
        onClose={() => setIdToDelete(null)}
        onDelete={() => idToDelete !== null && deleteNow(idToDelete)}
      />
    </>
  )
}
