import type { NumberedMessage } from '@/features/chat/types'

/**
 * Joins two runs of messages. What is `shown` keeps its records, so that its bubbles needn't be drawn again. Where
 * messages are missing between the two, as after a long time away, only the newer run is left.
 */
export function joinMessages(shown: NumberedMessage[], arrived: NumberedMessage[]): NumberedMessage[] {
  const first = shown[0]?.number
  if (first === undefined) return arrived
  const earlier = arrived.filter(({ number }) => number < first)
  const later = arrived.filter(({ number }) => number >= first + shown.length)
  if (later[0]) return later[0].number === first + shown.length ? [...earlier, ...shown, ...later] : later
  return earlier.at(-1)?.number === first - 1 ? [...earlier, ...shown] : shown
}

/** What somebody who hasn't written yet most likely wants to say, or "". */
export function stockReply(messages: NumberedMessage[], user: string, isSeller: boolean): string {
  if (!messages[0]) return isSeller ? '' : 'Hi, is this still available ?'
  const mayHaveWritten = messages[0].number > 0 || messages.some((message) => message.user._id === user)
  return isSeller && !mayHaveWritten ? 'Yes, it is available' : ''
}
