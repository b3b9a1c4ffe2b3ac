import { useState } from 'react'
import { toOutcome } from '@/core/api/answer'
import { toast } from '@/core/signals/overlays'
import { useUser } from '@/core/store/hooks'
import { readPerson } from '@/features/people/readPerson'
import { toUtcFromLocal } from '@/toolkit/rules/dates'
import { Group, Wide } from '@/toolkit/samples/Group'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { withEdits, type Edits } from '../comments/withEdits'
import type { CommentSource } from '../CommentSource'
import { CommentThread } from '../CommentThread'
import { readCommentState } from '../readComment'
import type { Comment } from '../types'

let lastId = 0

const written = (author: Comment['author'], text: string, daysAgo = 0, replies: Comment[] = []): Comment => ({
  id: String(++lastId),
  author,
  text,
  state: 'published',
  created_at: toUtcFromLocal(Date.now() - daysAgo * 86_400_000),
  replies,
})

const nadia = readPerson({ user_id: '113', first_name: 'Nadia Haddad', is_subscription: '1' })
const walter = readPerson({ user_id: '112', first_name: 'Walter Briggs' })

const conversation = [
  written(walter, 'Is there parking behind the library on market days?', 2, [
    written(nadia, 'Yes, and it is free until noon.', 1),
  ]),
  written(nadia, 'I will bring the new prints.', 9),
]

/** Keeps what is done to it, as a server does. */
function sampleThread(comments: Comment[]) {
  const edits: Edits = { added: [], removed: [] }
  return { edits, list: () => withEdits({ comments, askedAt: 0 }, edits) }
}

const ofPost = sampleThread(conversation)
const ofEvent = sampleThread([])

export default function CommentSamples() {
  const user = useUser()
  const [refuses, setRefuses] = useState(false)
  const [count, setCount] = useState(3)

  async function answer<Data>(data: Data) {
    if (refuses) toast('The sample says no.')
    return toOutcome({ status: !refuses, data })
  }
  const sourceOf = ({ edits, list }: ReturnType<typeof sampleThread>): CommentSource => ({
    key: 'sample',
    list: async () => toOutcome({ status: true, data: list() }),
    add({ comment: text, status, replay_id }) {
      const comment = { ...written(user ? readPerson(user) : walter, text), state: readCommentState(status) }
      if (!refuses) edits.added.push({ comment, parentId: replay_id, at: 1 })
      return answer(comment)
    },
    remove(id) {
      if (!refuses) edits.removed.push(id)
      return answer(null)
    },
  })

  return (
    <Group title="CommentThread">
      <Switch label="Refuse comments and deletions" value={refuses} onChange={setRefuses} />
      <Text variant="note" color="secondary">{`${count} published`}</Text>
      <Wide>
        <Column role="group" aria-label="Comments of a post">
          <CommentThread source={sourceOf(ofPost)} box="above" asksBeforeDeleting onCount={setCount} />
        </Column>
        <Column role="group" aria-label="Comments of an event" style={{ height: 400 }}>
          <CommentThread source={sourceOf(ofEvent)} box="below" emptyText="Comments data not found" />
        </Column>
      </Wide>
    </Group>
  )
}
