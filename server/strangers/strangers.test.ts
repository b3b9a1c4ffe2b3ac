/**
 * Whatever guests and strangers ask about other people's things, nothing private is told, and nothing of theirs changes.
 * Each endpoint is asked about everything in the neighbourhood that its fields can name: see `questions.ts`.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { authApi, DEALS_APIS, EVENT_APIS, productApi } from '@/core/api/endpoints'
import { invalidToken } from '../api/answers'
import type { Caller, Endpoint } from '../api/endpoints'
import { features } from '../features'
import { people } from '../features/accounts/demoPeople'
import { callerOf, startSession } from '../features/accounts/sessions'
import { rememberCard } from '../features/payments/cards'
import { demoCard } from '../features/payments/demoCards'
import { noCard, priceHasChanged } from '../features/payments/takePayment'
import { startTestBackend, type TestBackend } from '../testing'
import { startTrying, type Outcome } from './asking'
import { forgottenIds, isAboutThings, questionsFor, type Question } from './questions'
import { findSecrets, textsIn } from './secrets'
import type { Change } from './watchRows'

let server: TestBackend
let stranger: Caller
let neighbours: Caller[]
let secrets: ReturnType<typeof findSecrets>
let tryOut: ReturnType<typeof startTrying>

function signIn(user_id: string) {
  const caller = callerOf(server.db, startSession(server.db, user_id))
  if (!caller) throw new Error(`Nobody has the id ${user_id}.`)
  return caller
}

beforeAll(async () => {
  server = await startTestBackend()
  const { db } = server
  const hidden = { link: 'https://meet.example/hidden', street: 'Hidden Lane 5', name: 'The hidden barn' }
  db.run(
    `UPDATE event SET link = ?, venue = json_set(venue, '$.address', ?, '$.venue_name', ?) WHERE rsvps_require_guest_approval = '1'`,
    ...Object.values(hidden),
  )
  secrets = findSecrets(db)
  for (const text of Object.values(hidden)) secrets.set(text, 'the place of an event whose host approves guests')
  neighbours = Object.values(people).map(({ user_id }) => signIn(user_id))
  const user_id = db.newId()
  const account = {
    email: 'stranger@vicinora.example',
    first_name: 'Sam',
    is_subscription: true,
    created_at: new Date(),
  }
  db.insert('user', { user_id, ...account })
  rememberCard(server, user_id, demoCard(db))
  stranger = signIn(user_id)
  tryOut = startTrying(server)
})

afterAll(() => server.close())

const ask = (endpoint: Endpoint, form: Question['form'], user?: Caller) =>
  tryOut((askNow) => askNow(endpoint, form, user))

/** Counts, and what the server sends to people: everybody may add to these. */
const openTables = new Set([
  'sequence',
  'outbox',
  'one_time_code',
  'account_try',
  'guest_device',
  'product_view',
  'click',
  'slide',
])

const isForeign = ({ table, before, after }: Change) =>
  !openTables.has(table) && !Object.values(before ?? after ?? {}).includes(stranger.user_id)

/** What the answer tells that is not for strangers, and that they haven't said themselves. */
const secretsIn = (answer: Outcome['answer'], form: Question['form']) =>
  [...textsIn(answer)].flatMap(([text]) => {
    const place = secrets.get(text)
    return place && !Object.values(form).includes(text) ? `${place}: ${text}` : []
  })

/** Payment comes last: whoever is asked for it may do all the rest. */
const isAskedToPay = ({ message }: Outcome['answer']) =>
  message === priceHasChanged().message || message === noCard().message

const isLetIn = (answer: Outcome['answer']) => answer.status || isAskedToPay(answer)

/** Here others sell their things. Nobody pays for anything else of theirs. */
const sales: string[] = [productApi.ORDER, productApi.MAKE_OFFER, DEALS_APIS.DEALS_BUY]

/** Here the code in somebody's mailbox decides, whoever asks. */
const opensByCode: string[] = [authApi.RESET_PASSWORD, EVENT_APIS.ADD_PERFORMER]

/** A refusal says something about strangers only if one of the people whom the thing concerns is let in. */
async function requireWayIn(endpoint: Endpoint, questions: Question[]) {
  const refusals = new Set<string>()
  for (const { form, row } of questions) {
    for (const neighbour of neighbours.filter(({ user_id }) => Object.values(row).includes(user_id))) {
      const { answer } = await ask(endpoint, form, neighbour)
      if (isLetIn(answer)) return
      refusals.add(answer.message)
    }
  }
  throw new Error(`Nobody is let in. Add to questions.ts what is missing: ${[...refusals].join(' ')}`)
}

test.each(features.flatMap(({ endpoints = [] }) => endpoints))(
  '$path tells and changes nothing of others',
  async (endpoint) => {
    expect(forgottenIds(endpoint), 'Add to questions.ts what these name.').toEqual([])
    const questions = questionsFor(server.db, endpoint)
    const isAboutOthers = isAboutThings(questions)
    let isOpen = opensByCode.includes(endpoint.path) || !isAboutOthers
    for (const { form } of questions) {
      for (const user of endpoint.isForGuests ? [undefined, stranger] : [stranger]) {
        const { answer, changes } = await ask(endpoint, form, user)
        const found = {
          told: secretsIn(answer, form),
          changed: changes.filter(isForeign),
          mayPay: isAboutOthers && isAskedToPay(answer) && !sales.includes(endpoint.path),
        }
        expect(found, JSON.stringify(form)).toEqual({ told: [], changed: [], mayPay: false })
        isOpen ||= isLetIn(answer)
      }
    }
    if (!isOpen) await requireWayIn(endpoint, questions)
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
