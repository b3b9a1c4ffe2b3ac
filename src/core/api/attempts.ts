import { deviceStorage } from '@/platform/deviceStorage'
import { client } from './client'

/** What a form or a box has sent, until it knows the outcome. */
interface Attempt {
  id: string
  payer: string | undefined
  path: string
  /** Names the form or box. */
  from: string | undefined
  /** When it was last sent. */
  at: number
  /** Its person has heard elsewhere what became of it. Where it came from, it still goes on. */
  isTold?: boolean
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
    const kept: unknown = JSON.parse((await deviceStorage.read(storageKey)) ?? '[]')
    return Array.isArray(kept) ? (kept as Attempt[]) : attempts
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

/**
 * The fields by which the server knows an attempt: the open one of this form, or else a new one. Beside it they name what
 * this person has sent from elsewhere without hearing of it.
 */
export async function openAttempt(path: string, from: string | undefined) {
  const payer = client.currentUser()?.user_id
  let fields: { attempt_id: string; unanswered_ids?: string }
  await change((recent) => {
    const open = recent.filter((one) => one.payer === payer && one.path === path)
    const own = open.find((one) => one.from === from)
    // It has to differ only from this person's other attempts, and is no secret.
    const id = own?.id ?? `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`
    const others = open.filter((one) => one !== own && !one.isTold).map((one) => one.id)
    fields = { attempt_id: id, unanswered_ids: others.join() || undefined }
    return [...recent.filter((one) => one !== own), { id, payer, path, from, at: Date.now() }]
  })
  return fields!
}

/** For when those who have sent them know the outcome: whatever they send next is a new attempt. */
export const closeAttempts = (ids: readonly unknown[]) =>
  change((recent) => recent.filter(({ id }) => !ids.includes(id)))

/** For when somebody hears elsewhere what became of them. They aren't asked about it any more. */
export const tellAttempts = (ids: readonly unknown[]) =>
  change((recent) => recent.map((one) => (ids.includes(one.id) ? { ...one, isTold: true } : one)))

/** Whether a form doesn't know yet what became of something that its person has sent. */
export async function isOpenFrom(from: string | undefined) {
  const payer = client.owner()?.user_id
  await lastChange
  return (await read()).some((one) => one.payer === payer && one.from === from)
}
