import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ApiPhaseGenerator } from '@/core/api/endpoints'
import type { ResponseEnvelope, UserRecord } from '@/core/types'
import { startBackend, type Backend, type BackendOptions } from './backend'
import { people, type Neighbour } from './features/accounts/demoPeople'
import { startSession } from './features/accounts/sessions'

type Fields = Record<string, string | number | Blob | undefined>

export interface TestBackend extends Backend {
  /** Sends a form to an endpoint of `@/core/api/endpoints` and gives the whole answer. */
  post<Data>(path: string, fields?: Fields, phase?: string): Promise<ResponseEnvelope<Data>>
  /** Signs a demo person in; the answer is what every request of theirs holds. */
  signIn(name: Neighbour): Pick<UserRecord, 'access_token' | 'user_id'>
  /** The newest one-time code that was mailed to an address. */
  codeFor(email: string): string
}

/** A back-end of its own for one test: on a free port, in memory, and gone without a trace when closed. */
export async function startTestBackend(options: BackendOptions = {}): Promise<TestBackend> {
  const uploads = mkdtempSync(join(tmpdir(), 'vicinora-test-'))
  const backend = await startBackend({ uploads, cheapPasswords: true, ...options })

  const post = async <Data>(path: string, fields: Fields = {}, phase?: string): Promise<ResponseEnvelope<Data>> => {
    const form = new FormData()
    for (const [name, value] of Object.entries(fields)) {
      if (value !== undefined) form.append(name, value instanceof Blob ? value : String(value))
    }
    const response = await fetch(new URL(ApiPhaseGenerator(phase, path), backend.address), {
      method: 'POST',
      body: form,
    })
    return response.json() as Promise<ResponseEnvelope<Data>>
  }

  return {
    ...backend,
    post,
    signIn(name) {
      const { user_id } = people[name]
      return { user_id, access_token: startSession(backend.db, user_id) }
    },
    codeFor(email) {
      const sent = backend.outbox.list().find(({ mail }) => mail?.to === email && mail.code)
      if (!sent?.mail?.code) throw new Error(`No code was sent to ${email}.`)
      return sent.mail.code
    },
    async close() {
      await backend.close()
      rmSync(uploads, { recursive: true, force: true })
    },
  }
}
