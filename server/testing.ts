import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ApiPhaseGenerator, authApi } from '@/core/api/endpoints'
import type { AnswerOf, ApiPath } from '@/core/api/types'
import type { ResponseEnvelope, UserRecord } from '@/core/types'
import { startBackend, type Backend, type BackendOptions } from './backend'
import { demoCopy } from './demoCopy'
import { people, type Neighbour } from './features/accounts/demoPeople'
import { startSession } from './features/accounts/sessions'
import { moneyFaults } from './moneyFaults'
import { portraits } from './photos'
import { photoFolder } from './storage/neighbourhood'

type Value = string | number | Blob

/** Anything at all: tests also send what the app never would. A list repeats its name. */
type Fields = Record<string, Value | Value[] | undefined>

/** A real picture, for the fields that take one. */
export const samplePicture = (name = 'photo.webp') =>
  new File([readFileSync(join(photoFolder, portraits[0] ?? ''))], name, { type: 'image/webp' })

/** A form with its fields in the given order. */
export function formOf(fields: Fields) {
  const form = new FormData()
  for (const [name, values = []] of Object.entries(fields)) {
    for (const value of [values].flat()) form.append(name, value instanceof Blob ? value : String(value))
  }
  return form
}

export interface TestBackend extends Backend {
  /** Sends a form to an endpoint of `@/core/api/endpoints` and gives the whole answer. */
  post<Path extends string>(
    path: Path,
    fields?: Fields,
    phase?: string,
  ): Promise<ResponseEnvelope<Path extends ApiPath ? AnswerOf<Path> : unknown>>
  /** Signs a demo person in; the answer is what every request of theirs holds. */
  signIn(name: Neighbour): Pick<UserRecord, 'access_token' | 'user_id'>
  /** The same, with the whole record that the app keeps of whoever is logged in. */
  userRecordOf(name: Neighbour): Promise<UserRecord>
  /** The newest one-time code that was mailed to an address. */
  codeFor(email: string): string
  /** What the payment service has charged a demo person since the start, in cents: the demo data's charges aside. */
  chargesOf(name: Neighbour): { amount: number; refunded: number; last4: string }[]
  /** Closes it whether or not the money adds up: for measures, which write rows that nobody has paid for. */
  discard(): Promise<void>
}

/** A back-end of its own for one test: on a free port, in memory, and gone without a trace when closed. */
export async function startTestBackend(options: BackendOptions = {}): Promise<TestBackend> {
  const uploads = mkdtempSync(join(tmpdir(), 'vicinora-test-'))
  const { database, seed = true, cheapPasswords = true } = options
  const copy = !database && seed && cheapPasswords ? demoCopy() : undefined
  const backend = await startBackend({ uploads, cheapPasswords, database: copy?.database, ...options })
  copy?.release()
  const seeded = backend.db.get<{ charges: number }>('SELECT count(*) AS charges FROM payment_charge')?.charges

  const testBackend: TestBackend = {
    ...backend,
    async post(path, fields = {}, phase) {
      const address = new URL(ApiPhaseGenerator(phase, path), backend.address)
      return (await fetch(address, { method: 'POST', body: formOf(fields) })).json()
    },
    signIn(name) {
      const { user_id } = people[name]
      return { user_id, access_token: startSession(backend.db, user_id) }
    },
    async userRecordOf(name) {
      const { data, message } = await testBackend.post(authApi.GET_PROFILE, testBackend.signIn(name))
      if (!data?.access_token) throw new Error(`${name} can't sign in: ${message}`)
      return data
    },
    codeFor(email) {
      const sent = backend.outbox.list().find(({ mail }) => mail?.to === email && mail.code)
      if (!sent?.mail?.code) throw new Error(`No code was sent to ${email}.`)
      return sent.mail.code
    },
    chargesOf: (name) =>
      backend.db.all(
        `SELECT amount, refunded, last4 FROM payment_charge AS charge JOIN payment_card ON card = payment_card.id
         WHERE charge.payer = ? AND charge.rowid > ? ORDER BY charge.rowid`,
        people[name].user_id,
        seeded,
      ),
    async discard() {
      await backend.close()
      rmSync(uploads, { recursive: true, force: true })
    },
    async close() {
      const faults = moneyFaults(backend.db)
      await testBackend.discard()
      if (faults.length) throw new Error(`The money doesn't add up:\n${faults.join('\n')}`)
    },
  }
  return testBackend
}
