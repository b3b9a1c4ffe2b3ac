import { textFields } from '@/core/api/textFields'
import { readPerson } from '@/features/people/readPerson'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { nameOf } from '@/toolkit/rules/nameOf'
import type { Comment, SentComment } from './types'

export const readCommentState = (status: string): Comment['state'] =>
  nameOf({ pending: '0', published: '1' }, status) ?? 'hidden'

/** A comment with its replies, as the thread shows it. `idAndTime` reads what each kind has its own names for. */
export function readComment<Sent extends SentComment & { reply?: Sent[] }>(
  sent: Sent,
  idAndTime: (sent: Sent) => Pick<Comment, 'id' | 'created_at'>,
): Comment {
  const texts = textFields(sent)
  return {
    ...idAndTime(texts),
    author: readPerson({
      ...texts,
      first_name: texts.first_name || texts.last_name || '',
      profile: texts.profile_img || texts.profile,
    }),
    text: texts.comment,
    state: readCommentState(texts.status),
    replies: parseObjectToArray(sent.reply).map((reply) => readComment(reply, idAndTime)),
  }
}
