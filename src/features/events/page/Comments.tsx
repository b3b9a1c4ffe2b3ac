import { useNavigation } from '@react-navigation/native'
import { useUser } from '@/core/store/hooks'
import { shownComments } from '@/features/content/shownComments'
import type { Comment } from '@/features/content/types'
import { PersonName } from '@/features/people/PersonName'
import { useOpenStore } from '@/features/people/useOpenStore'
import { useRequest } from '@/toolkit/screens/useRequest'
import { touchSize } from '@/toolkit/theme/tokens'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { commentsOf } from './commentsOf'

const shown = 5

/** The newest comments of an event, and the way to all of them. */
export function Comments({ event_id }: { event_id: string }) {
  const navigation = useNavigation()
  const user = useUser()
  const { key, list, reloading } = commentsOf(event_id)
  const request = useRequest(list, key, reloading)
  const comments = shownComments(request.data ?? [], user?.user_id)
  const openAll = (startsInField: boolean) =>
    navigation.navigate('EventCommentList', { eventId: event_id, startsInField })

  return (
    <Section>
      <Row gap={16} justify="between">
        <Heading>Comments</Heading>
        {comments.length > 0 && <TextLink label="See All" onPress={() => openAll(false)} />}
      </Row>
      {comments.slice(0, shown).map((comment) => (
        <CommentLine key={comment.id} comment={comment} />
      ))}
      {request.state !== 'loading' && !comments.length && (
        <Text color="secondary">Communicate with event participants to share information or ask question.</Text>
      )}
      <Touch onPress={() => openAll(true)}>
        <Row padX={12} ground="page" radius="field" style={{ height: touchSize }}>
          <Text color="secondary">Add comment</Text>
        </Row>
      </Touch>
    </Section>
  )
}

function CommentLine({ comment: { author, text } }: { comment: Comment }) {
  const openStore = useOpenStore()
  const openAuthor = () => openStore(author.user_id)
  return (
    <Row gap={12} align="start" padY={4}>
      {/* The name does the same, and is the one that keyboards and screen readers reach. */}
      <Touch aria-hidden tabIndex={-1} onPress={openAuthor}>
        <Avatar source={author.profile} name={author.first_name} />
      </Touch>
      <Column fill>
        <Touch
          hitSlop={{ top: 12, bottom: 4 }}
          onPress={openAuthor}
          style={{ alignSelf: 'flex-start', maxWidth: '100%' }}
        >
          <PersonName person={author} />
        </Touch>
        <Text lines={2}>{text}</Text>
      </Column>
    </Row>
  )
}
