/*
 * Times two writes to the chat server, adding a message and marking 300 as read, each in a smaller
 * and in a long room. The rooms are filled directly on the backend, and the writes go through
 * connected clients. The long room is judged by the smaller one, so a cost that grows with the
 * size of the room shows.
 */
import { limitToLast, onValue, orderByKey, query, ref, runTransaction, update } from 'firebase/database'
import { chatKey } from '@/features/chat/chatKey'
import { ChatClients, messageOf } from '../../../server/chat/testing'
import { people } from '../../../server/features/accounts/demoPeople'
import { addMessage } from '../../../server/features/chat/rooms'
import type { Measure } from '../measure'
import { sampled, timed } from '../sampling'

/** On the server alone, through the official client, while the receiver listens to the newest messages. */
export const measure: Measure = async (bench) => {
  const backend = await bench.backend()
  const clients = new ChatClients(backend)
  const ben = clients.connect(backend.signIn('ben').access_token)
  const theo = clients.connect(backend.signIn('theo').access_token)

  function roomOf(productId: string, size: number) {
    const key = chatKey({ productId, sellerId: people.theo.user_id, buyerId: people.ben.user_id })
    backend.db.transaction(() => {
      for (let n = 0; n < size; n++) addMessage(backend.chat, key, people.ben, `This is message number ${n}.`)
    })
    const path = `CHATROOMS/${key}/MESSAGES`
    // Nothing needs the values here: the listener only gives the server somebody to keep up to
    // date during the writes.
    onValue(query(ref(theo, path), orderByKey(), limitToLast(10)), () => {})
    /** Behind the rules' back, so that each round finds the room as the first did. */
    const reset = (values: Record<string, unknown>) =>
      backend.chat.write(
        Object.entries(values).map(([below, value]) => ({ path: `${path}/${below}`.split('/'), value })),
      )
    return { path, size, reset }
  }
  type Room = ReturnType<typeof roomOf>

  const adding = (room: Room) => async () => {
    const message = messageOf(people.ben.user_id, 'One more.')
    // The keys count from 0, so `size` is the first free one: 1000 in a room of 1,000.
    const sample = await timed(() => runTransaction(ref(ben, `${room.path}/${room.size}`), () => message))
    // Outside of `timed`, so that clearing up doesn't count. Null removes the message, and the key
    // is free for the next sample.
    room.reset({ [room.size]: null })
    return sample
  }

  const marking = (room: Room) => async () => {
    // Takes the newest 300: keys 999 down to 700 in the long room, 299 down to 0 in the middle
    // one. A smaller room would give negative keys.
    const marks = (isRead: boolean) =>
      Object.fromEntries(Array.from({ length: 300 }, (_, n) => [`${room.size - 1 - n}/read`, isRead]))
    const sample = await timed(() => update(ref(theo, room.path), marks(true)))
    room.reset(marks(false))
    return sample
  }

  // The long room serves both comparisons, which works only because each sample puts back what it
  // changed.
  const [short, middle, long] = [roomOf('1001', 10), roomOf('1002', 300), roomOf('1003', 1_000)]
  const added = await sampled({ short: adding(short), long: adding(long) }, 101)
  const marked = await sampled({ middle: marking(middle), long: marking(long) }, 21)
  await clients.close()

  return [
    {
      name: 'adding a message to 1,000',
      value: added.long.ms,
      unit: 'ms',
      against: { name: 'to 10', value: added.short.ms },
      atMost: 2,
    },
    {
      name: 'marking 300 of 1,000 as read',
      value: marked.long.ms,
      unit: 'ms',
      against: { name: '300 of 300', value: marked.middle.ms },
      atMost: 2,
    },
  ]
}
