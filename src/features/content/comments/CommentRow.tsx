import { PersonName } from '@/features/people/PersonName'
import { useOpenStore } from '@/features/people/useOpenStore'
import { getCommentDateString } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'
import type { Comment } from '../types'

interface Props {
  comment: Comment
  pictureSize: number
  /** Left out for those who may not comment. */
  onReply?: () => void
  /** Only for the user's own. */
  onDelete?: () => void
}

export function CommentRow({ comment, pictureSize, onReply, onDelete }: Props) {
  const { author, text, state, created_at } = comment
  const now = useNow()
  const openStore = useOpenStore()
  const openAuthor = () => openStore(author.user_id)

  return (
    <Row gap={12} align="start">
      {/* The name does the same, and is the one that keyboards and screen readers reach. */}
      <Touch aria-hidden tabIndex={-1} onPress={openAuthor}>
        <Avatar source={author.profile} name={author.first_name} size={pictureSize} />
      </Touch>
      <Column fill gap={2}>
        <Row gap={16} justify="between">
          <Touch hitSlop={{ top: 12, bottom: 12 }} onPress={openAuthor} style={{ flexShrink: 1 }}>
            <PersonName person={author} />
          </Touch>
          {onDelete && <IconButton icon="trash" label={`Delete: ${text}`} color="placeholder" onPress={onDelete} />}
        </Row>
        <Text>{text}</Text>
        <Row gap={6} padY={2}>
          <Touch label={`Reply: ${author.first_name}`} hitSlop={14} disabled={!onReply} onPress={onReply}>
            <Text variant="note" weight="semiBold" color={onReply ? 'action' : 'placeholder'}>
              Reply
            </Text>
          </Touch>
          {!!created_at && <Text variant="note" color="secondary">{`· ${getCommentDateString(created_at, now)}`}</Text>}
          {state === 'pending' && (
            <Text variant="note" weight="semiBold" color="secondary" style={{ marginLeft: 'auto' }}>
              Pending
            </Text>
          )}
        </Row>
      </Column>
    </Row>
  )
}
