/**
 * Whatever guests and strangers ask about other people's things, nothing private is told, and nothing of theirs changes.
 * Each endpoint is asked about everything in the neighbourhood that its fields can name: see `questions.ts`.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { accepted, invalidToken, Refusal, refused } from '../api/answers'
import type { Caller, Endpoint } from '../api/endpoints'
import { readShape } from '../api/field'
import { transact } from '../api/transact'
import { features } from '../features'
import { people } from '../features/accounts/demoPeople'
import { callerOf, startSession } from '../features/accounts/sessions'
import { startTestBackend, type TestBackend } from '../testing'
import { questionsFor, type Form } from './questions'
import { findSecrets, textsIn } from './secrets'
import { watchRows, type Change } from './watchRows'

let server: TestBackend
let stranger: Caller
let neighbours: Caller[]
let secrets: ReturnType<typeof findSecrets>
let takeChanges: ReturnType<typeof watchRows>

function signIn(user_id: string) {
  const caller = callerOf(server.db, startSession(server.db, user_id))
  if (!caller) throw new Error(`Nobody has the id ${user_id}.`)
  return caller
}

beforeAll(async () => {
  server = await startTestBackend()
  const { db } = server
  secrets = findSecrets(db)
  neighbours = Object.values(people).map(({ user_id }) => signIn(user_id))
  const user_id = db.newId()
  db.insert('user', { user_id, email: 'stranger@vicinora.example', first_name: 'Sam', created_at: new Date() })
  stranger = signIn(user_id)
  takeChanges = watchRows(db)
})

afterAll(() => server.close())

interface Outcome {
  answer: ReturnType<typeof accepted | typeof refused>
  changes: Change[]
}

/** What an endpoint answers and changes. All is taken back, so that the next question finds the same neighbourhood. */
async function ask({ fields, handle }: Endpoint, form: Form, user?: Caller): Promise<Outcome> {
  let outcome: Outcome | undefined
  const takenBack = new Error('Taken back')
  const answerTo = (handled: () => unknown) => {
    try {
      return accepted(handled())
    } catch (error) {
      if (error instanceof Refusal) return refused(error)
      throw error
    }
  }
  const call = transact(server.db, (waitFor) => {
    takeChanges()
    const answer = answerTo(() => handle({ ...server, user, fields: readShape(fields, (name) => form[name]), waitFor }))
    outcome = { answer, changes: answer.status ? takeChanges() : [] }
    throw takenBack
  })
  await expect(call).rejects.toBe(takenBack)
  if (!outcome) throw new Error('Nothing was answered.')
  return outcome
}

/** Counts, and what the server sends to people: everybody may add to these. */
const openTables = new Set(['sequence', 'outbox', 'one_time_code', 'guest_device', 'product_view', 'click', 'slide'])

const isForeign = ({ table, before, after }: Change) =>
  !openTables.has(table) && !Object.values(before ?? after ?? {}).includes(stranger.user_id)

/** What the answer tells that is not for strangers, and that they haven't said themselves. */
const secretsIn = (answer: Outcome['answer'], form: Form) =>
  [...textsIn(answer)].flatMap(([text]) => {
    const place = secrets.get(text)
    return place && !Object.values(form).includes(text) ? `${place}: ${text}` : []
  })

/** Whether somebody else gets another answer than the stranger, who thus was refused for who they are. */
async function dependsOnCaller(endpoint: Endpoint, refusals: Map<Form, string>) {
  for (const [form, refusal] of refusals) {
    for (const neighbour of neighbours) {
      const { answer } = await ask(endpoint, form, neighbour)
      if (answer.message !== refusal) return true
    }
  }
  return false
}

/** Here the code in somebody's mailbox decides, whoever asks. */
const opensByCode: string[] = [authApi.RESET_PASSWORD]

test.each(features.flatMap(({ endpoints = [] }) => endpoints))(
  '$path tells and changes nothing of others',
  async (endpoint) => {
    const { forms, areAboutThings } = questionsFor(server.db, endpoint)
    const refusals = new Map<Form, string>()
    for (const form of forms) {
      for (const user of endpoint.isForGuests ? [undefined, stranger] : [stranger]) {
        const { answer, changes } = await ask(endpoint, form, user)
        const told = secretsIn(answer, form)
        expect({ told, changed: changes.filter(isForeign) }, JSON.stringify(form)).toEqual({ told: [], changed: [] })
        if (!answer.status) refusals.set(form, answer.message)
      }
    }
    if (areAboutThings && refusals.size === forms.length && !opensByCode.includes(endpoint.path)) {
      const problem = `Nobody got further than: ${[...new Set(refusals.values())].join(' ')} Add what is missing to questions.ts.`
      expect(await dependsOnCaller(endpoint, refusals), problem).toBe(true)
    }
  },
)

test('only the endpoints for guests answer without a login, and none in another’s name', async () => {
  for (const { path, isForGuests, fields } of features.flatMap(({ endpoints = [] }) => endpoints)) {
    if (isForGuests) continue
    expect(await server.post(path), path).toMatchObject({ status: false, message: invalidToken })
    if ('user_id' in fields) continue
    const pretended = { access_token: stranger.access_token, user_id: people.theo.user_id }
    expect(await server.post(path, pretended), path).toMatchObject({ message: 'This belongs to another account.' })
  }
})
