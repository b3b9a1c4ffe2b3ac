import type { Comment, SentComment } from './types'

/** A comment with its replies, as the thread shows it. `idAndTime` reads what each kind has its own names for. */
export function readComment<Sent extends SentComment & { reply?: Sent[] }>(
  sent: Sent,
  idAndTime: (sent: Sent) => Pick<Comment, 'id' | 'created_at'>,
): Comment {
  return {
    ...idAndTime(sent),
    author: {
      user_id: String(sent.user_id),
      first_name: sent.first_name || sent.last_name || '',
      profile: sent.profile_img || sent.profile,
      is_subscription: sent.is_subscription,
    },
    text: sent.comment,
    status: sent.status,
    replies: (sent.reply ?? []).map((reply) => readComment(reply, idAndTime)),
  }
}
