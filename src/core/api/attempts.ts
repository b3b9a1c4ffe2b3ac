import { deviceStorage } from '@/platform/deviceStorage'
import { client } from './client'

/** What one person has asked for at an address, until its answer has arrived. */
interface Attempt {
  id: string
  payer: string | undefined
  path: string
  /** When it was last sent. */
  at: number
}

const storageKey = 'open payment attempts'

/** After a day nobody goes on where a lost answer has left them. */
const isRecent = ({ at }: Attempt) => Date.now() - at < 86_400_000

/**
 * They are kept on the device: whoever has lost an answer may well restart the app or log in anew before trying again. A
 * storage that fails stops no request.
 */
let attempts: Attempt[] = []
let isKept = true

/** What the device keeps, since another tab of the browser may have opened or closed some. */
async function read() {
  if (!isKept) return attempts
  try {
    return (JSON.parse((await deviceStorage.read(storageKey)) ?? 'null') as Attempt[] | null) ?? attempts
  } catch {
    return attempts
  }
}

let lastChange = Promise.resolve()

/** Changes them once all earlier changes are kept. */
function change(next: (recent: Attempt[]) => Attempt[]) {
  lastChange = lastChange.then(async () => {
    const before = await read()
    attempts = next(before.filter(isRecent))
    if (JSON.stringify(attempts) === JSON.stringify(before)) return
    isKept = await deviceStorage.write(storageKey, JSON.stringify(attempts)).then(
      () => true,
      () => false,
    )
  })
  return lastChange
}

/** It has to differ only from this person's other attempts, and is no secret. */
export const newAttemptId = () => `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`

/**
 * The fields by which the server knows an attempt: the one that is open at this address, or else a new one. What it asks
 * for plays no part: the server compares that, and so can tell of everything that has arrived.
 *
 * A draft has an attempt of its own, so that it never takes another draft's record for its own, and names the open one
 * beside it.
 */
export async function openAttempt(path: string, own?: string) {
  const payer = client.currentUser()?.user_id
  let fields: { attempt_id: string; unanswered_id?: string }
  await change((recent) => {
    const open = recent.findLast((one) => one.payer === payer && one.path === path && one.id !== own)?.id
    fields = own ? { attempt_id: own, unanswered_id: open } : { attempt_id: open ?? newAttemptId() }
    const id = fields.attempt_id
    return [...recent.filter((one) => one.id !== id), { id, payer, path, at: Date.now() }]
  })
  return fields!
}

/** For when the app has learnt what became of them: whatever is sent there next is a new attempt. */
export const closeAttempts = (ids: readonly unknown[]) =>
  change((recent) => recent.filter(({ id }) => !ids.includes(id)))
