import { deviceStorage } from '@/platform/deviceStorage'
import { shortFor } from '../shortFor'
import { client } from './client'
import type { Fields } from './types'

/** What a form or a box has sent, until it knows what became of that. A refusal says nothing of what it has sent before. */
interface Attempt {
  id: string
  payer: string | undefined
  path: string
  /** Names the form or box. */
  from: string | undefined
  /** Short for what it has asked for last. */
  digest: string
  /** Its person has heard elsewhere what became of it. Where it came from, it still goes on. */
  isTold?: boolean
}

const storageKey = 'open payment attempts'

/** So many are kept. No clock ends one: nobody knows when they come back, or how wrong their phone's clock was. */
const most = 100

/** How it is paid, and over which network it is sent, makes no other wish. */
const aside = /^(payment_|strip|saved_card|remember_card|device_|latitude|longitude)/

const digestOf = (fields: Fields) =>
  shortFor(JSON.stringify(Object.entries(fields).filter(([name]) => !aside.test(name))))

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
function change(next: (kept: Attempt[]) => Attempt[]) {
  lastChange = lastChange.then(async () => {
    const before = await read()
    attempts = next(before).slice(-most)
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
export async function openAttempt(path: string, from: string | undefined, asked: Fields) {
  const payer = client.currentUser()?.user_id
  const digest = digestOf(asked)
  let fields: { attempt_id: string; unanswered_ids?: string; digest: string }
  await change((kept) => {
    const open = kept.filter((one) => one.payer === payer && one.path === path)
    const own = open.find((one) => one.from === from)
    // It has to differ only from this person's other attempts, and is no secret.
    const id = own?.id ?? `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`
    const others = open.filter((one) => one !== own && !one.isTold).map((one) => one.id)
    fields = { attempt_id: id, unanswered_ids: others.join() || undefined, digest }
    return [...kept.filter((one) => one !== own), { id, payer, path, from, digest }]
  })
  return fields!
}

/** For when those who have sent them know the outcome: whatever they send next is a new attempt. */
export const closeAttempts = (ids: readonly unknown[]) => change((kept) => kept.filter(({ id }) => !ids.includes(id)))

/** For when somebody hears elsewhere what became of them. They aren't asked about it any more. */
export const tellAttempts = (ids: readonly unknown[]) =>
  change((kept) => kept.map((one) => (ids.includes(one.id) ? { ...one, isTold: true } : one)))

/** The digest of what was asked for last, as long as its form doesn't know what became of it. */
export async function lastAsked(attempt_id: string) {
  await lastChange
  return (await read()).find(({ id }) => id === attempt_id)?.digest
}
