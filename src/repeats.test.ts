/**
 * What is declared with `repeats` is asked for again after a lost answer. The first may have arrived: then the second must change
 * nothing. So do iPhones with whatever isn't declared as a write, and that must change nothing at all. Each request is tried
 * with everything in the neighbourhood that it can be about: see `server/strangers/`.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { Caller, Endpoint } from '../server/api/endpoints'
import { features } from '../server/features'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { callerOf } from '../server/features/accounts/sessions'
import { readAs } from '../server/oddValues'
import { startTrying } from '../server/strangers/asking'
import { questionsFor, type Question } from '../server/strangers/questions'
import { startTestBackend, type TestBackend } from '../server/testing'
import { minute } from '../server/time'
import { authApi, EVENT_APIS, productApi, VicinoraDoorToDoor } from './core/api/endpoints'
import { isWrite } from './core/api/requestProblems'
import { declaredPaths } from './testing/declaredPaths'

vi.mock('./core/api/post', { spy: true })

const start = Date.now()

let server: TestBackend
let tryOut: ReturnType<typeof startTrying>
let neighbours: Caller[]
/** What no row of the neighbourhood fills in. */
let typed: Record<string, Question['form']>

beforeAll(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: start })
  server = await startTestBackend()
  const { user_id, password: old_password } = people.theo
  const [dee, theo] = ['dee@vicinora.example', 'theo@vicinora.example']
  await server.post(authApi.OTP, { email: dee })
  await server.post(authApi.FORGOT_PASSWORD, { email: theo })
  typed = {
    [authApi.REGISTER]: { email: dee, password: 'porcelain', otp: server.codeFor(dee) },
    [authApi.RESET_PASSWORD]: { user_id, otp: server.codeFor(theo) },
    [authApi.CHANGE_PASSWORD]: { old_password, confirm_new_password: 'porcelain' },
    [authApi.VERIFY_EMAIL]: { email: theo },
    [EVENT_APIS.CHECKEMAIL]: { email: theo },
    [productApi.ADD_PROMOCDE]: { promocode: 'WELCOME10', price: '100' },
    [VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE]: { seller_zipcode: '07040', type: '1' },
  }
  neighbours = Object.keys(people).map((name) => callerOf(server.db, server.signIn(name as Neighbour).access_token)!)
  tryOut = startTrying(server)
})

afterAll(async () => {
  vi.useRealTimers()
  await server.close()
})

/** The form as it is, and with each number that one of its choices takes: a mark is set, and taken off. */
function variantsOf(form: Question['form'], { fields }: Endpoint) {
  const takes = (name: string, value: string) => readAs(fields[name]!, value).length > 0
  const choices = Object.keys(fields).filter((name) => !takes(name, 'word'))
  const chosen = choices.flatMap((name) => ['0', '1', '2'].map((value) => [name, value] as const))
  return [form, ...chosen.filter((one) => takes(...one)).map(([name, value]) => ({ ...form, [name]: value }))]
}

/** All that is sent, by whoever it concerns and by three others. */
const triesOf = (endpoint: Endpoint) =>
  questionsFor(server.db, endpoint).flatMap(({ row, form }) => {
    const named = Object.values(row)
    const users = neighbours.filter(({ user_id }, index) => index < 3 || named.includes(user_id))
    const forms = variantsOf({ ...form, ...typed[endpoint.path] }, endpoint)
    return users.flatMap((user) => forms.map((form) => ({ user, form })))
  })

/** These count, or remember what was asked. Whoever registers twice is logged in twice. */
const notes = ['sequence', 'payment_attempt', 'session']

const isMissing = 'Add to `typed` what is missing.'

const endpointAt = (path: string) =>
  features.flatMap(({ endpoints = [] }) => endpoints).find((one) => one.path === path)!

test.each(await declaredPaths(({ repeats }) => repeats))('%s changes nothing the second time', async (path) => {
  const endpoint = endpointAt(path)
  let isDone = false
  for (const { user, form } of triesOf(endpoint)) {
    const second = await tryOut((ask) => {
      vi.setSystemTime(start)
      const { answer, changes } = ask(endpoint, form, user)
      if (!answer.status || !changes.length) return
      isDone = true
      // What is stored with its time would differ.
      vi.setSystemTime(start + minute)
      // Whoever has deleted their account isn't let in any more.
      return callerOf(server.db, user.access_token) && ask(endpoint, form, user)
    })
    if (!second) continue
    const { status, message } = second.answer
    const changed = second.changes.filter(({ table }) => !notes.includes(table))
    expect({ refusal: status ? '' : message, changed }, JSON.stringify(form)).toEqual({ refusal: '', changed: [] })
  }
  expect(isDone, `Nobody has changed anything. ${isMissing}`).toBe(true)
})

/** What is noted of those who read: which photos an editor has seen, who has looked at a deal, and what a parcel may cost. */
const notesOfReading = ['sequence', 'media_shown', 'deal_view', 'carrier_rate']

test.each(await declaredPaths((manner) => !isWrite(manner)))(
  '%s, which isn’t declared as a write, is none',
  async (path) => {
    const endpoint = endpointAt(path)
    let isAnswered = false
    for (const { user, form } of triesOf(endpoint)) {
      const { answer, changes } = await tryOut((ask) => ask(endpoint, form, user))
      isAnswered ||= answer.status
      const changed = changes.filter(({ table }) => !notesOfReading.includes(table))
      expect(changed, `${JSON.stringify(form)} Declare it with \`once\` or \`repeats\`.`).toEqual([])
    }
    expect(isAnswered, `Nobody gets an answer. ${isMissing}`).toBe(true)
  },
)
