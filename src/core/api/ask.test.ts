import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { network } from '@/platform/network'
import { startApp, type TestApp } from '@/testing/startApp'
import { samplePicture } from '../../../server/testing'
import { APIConstants } from '../config'
import { endSession } from '../session/session'
import { ListenerNames } from '../signals/channels'
import { listen } from '../signals/eventBus'
import type { AlertContent } from '../signals/overlays'
import { readUnderLoader, underLoader } from '../signals/underLoader'
import { foundNothing, type Outcome } from './answer'
import { client } from './client'
import { ApiPhaseGenerator, authApi, followApi, Notificationapi, productApi, settingsApi } from './endpoints'
import { get, post } from './post'
import type { Manner, Reading } from './types'

const { GET_PROFILE } = authApi
const { PRODUCT_CONDITION } = productApi
const { SEND_NOTIFICATION } = Notificationapi

let app: TestApp
const goToLogin = vi.fn()

beforeEach(async () => {
  app = await startApp()
  goToLogin.mockClear()
  return listen(ListenerNames.SESSION.GO_TO_LOGIN, goToLogin)
})

const user = () => app.state().user.userData
const expireLogins = () => app.backend.db.run('DELETE FROM session')
const refuse = (message?: string, data: unknown = []) => app.answerNext(GET_PROFILE, { status: false, message, data })

function timeOut() {
  const { timeout } = APIConstants
  onTestFinished(() => void Object.assign(APIConstants, { timeout }))
  Object.assign(APIConstants, { timeout: 20 })
  app.intercept(GET_PROFILE, () => new Promise(() => {}))
}

const ask = (path: typeof GET_PROFILE | typeof PRODUCT_CONDITION, manner?: Manner<false> & Reading<unknown, never>) =>
  post(path, manner)()

test.each<[string, () => void, Partial<Outcome<unknown>>, string]>([
  ['a refusal', () => refuse('Too far away'), { sent: true, message: 'Too far away' }, 'Too far away'],
  ['a refusal without data', () => refuse('Too far away', null), { message: 'Too far away' }, 'Too far away'],
  ['a refusal without words', () => refuse(), { message: 'Some error occurred.' }, 'Some error occurred.'],
  ['an odd answer', () => app.answerNext(GET_PROFILE, { message: 7 }), {}, 'Some error occurred.'],
  ['no connection', () => app.setOnline(false), { failure: 'offline', sent: false }, 'Network error.'],
  ['a lost answer', () => app.loseNext(GET_PROFILE), { failure: 'network', sent: true }, 'Network error.'],
  ['a time-out', timeOut, { failure: 'timeout', sent: true }, 'Internet may be slow.'],
  [
    'an error status',
    () => app.answerNext(GET_PROFILE, {}, 502),
    { failure: 'status', sent: true },
    'The server could not answer. Please try again.',
  ],
  [
    'the page of a public network',
    () => app.intercept(GET_PROFILE, () => new Response('<h1>Accept our terms</h1>')),
    { failure: 'network' },
    'Network error.',
  ],
])('%s is told once, unless the request is declared otherwise', async (_, cause, expected, words) => {
  await app.logIn('amara')
  const toastsOf = async (manner: Manner<false>) => {
    cause()
    const outcome = await ask(GET_PROFILE, manner)
    expect(outcome).toMatchObject({ ok: false, ...expected })
    expect(outcome.failure).toBe(expected.failure)
    return app.toasts.splice(0)
  }
  expect(await toastsOf({})).toEqual([words])
  expect(await toastsOf({ quiet: true })).toEqual(expected.failure ? [words] : [])
  expect(await toastsOf({ background: true })).toEqual([])
  expect(user()).not.toBeNull()
})

test.each<[string, data: unknown, Partial<Outcome<unknown>>, toasts: string[]]>([
  ['can’t be read is none', [7], { ok: false, failure: 'status' }, ['The server could not answer. Please try again.']],
  ['holds nothing has no record', [], { ok: true, data: null }, []],
  ['holds no fields has no record', {}, { ok: true, data: null }, []],
])('an answer that %s', async (_, data, expected, toasts) => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  const read = () => {
    throw new Error('Not what was expected')
  }
  app.answerNext(PRODUCT_CONDITION, { status: true, data })
  expect(await ask(PRODUCT_CONDITION, { read })).toMatchObject(expected)
  expect(app.toasts).toEqual(toasts)
})

test('a text in place of a record is no record without fields', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  app.answerNext(PRODUCT_CONDITION, { status: true, data: 'x' })
  expect(await ask(PRODUCT_CONDITION, { read: () => null })).toMatchObject({ ok: false, failure: 'status' })
})

test('ids, codes and flags are texts, wherever and however they come', async () => {
  const data = [{ id: 7, is_paid: 1, is_schedule: 0, product: { user_id: 8, category_id: 0 } }]
  app.answerNext(PRODUCT_CONDITION, { status: true, data })
  const expected = [{ id: '7', is_paid: '1', is_schedule: '0', product: { user_id: '8', category_id: 0 } }]
  expect(await ask(PRODUCT_CONDITION)).toMatchObject({ data: expected })
})

test('an empty list is no problem to tell, and a success needs no data', async () => {
  refuse('No Data Found')
  expect(await ask(GET_PROFILE)).toMatchObject({ ok: false, data: [] })
  for (const data of [undefined, '']) {
    app.answerNext(GET_PROFILE, { status: false, data })
    expect(foundNothing(await ask(GET_PROFILE))).toBe(true)
  }
  app.answerNext(GET_PROFILE, { status: true, data: '' })
  expect(await ask(GET_PROFILE)).toMatchObject({ ok: true, data: null })
  app.answerNext(GET_PROFILE, { success: true, message: 'Saved' })
  expect(await ask(GET_PROFILE)).toMatchObject({ ok: true, data: null, message: 'Saved' })
  expect(app.toasts).toEqual([])
  // What was to be done isn't, though.
  app.answerNext(GET_PROFILE, { status: false })
  await ask(GET_PROFILE, { repeats: false })
  expect(app.toasts).toEqual(['Some error occurred.'])
})

test('a list from which rows were left out is still a list', async () => {
  app.answerNext(PRODUCT_CONDITION, { status: true, data: { 1: 'New', 4: 'Used' } })
  expect((await ask(PRODUCT_CONDITION)).data).toEqual(['New', 'Used'])
})

test('an invalid token ends the session, and opens the login once unless nobody waits', async () => {
  for (const background of [true, false]) {
    await app.logIn('amara')
    expireLogins()
    expect(await ask(GET_PROFILE, { background })).toMatchObject({ ok: false, failure: 'expired', message: '' })
    expect(user()).toBeNull()
    expect(goToLogin).toHaveBeenCalledTimes(background ? 0 : 1)
  }
  expect(app.toasts).toEqual([])
})

test('an invalid token beside the id of somebody else ends no login', async () => {
  await app.logIn('amara')
  app.answerNext(SEND_NOTIFICATION, { status: false, message: 'Invalid Token' })
  const { ok, failure } = await post(SEND_NOTIFICATION)({ user_id: '9', type: 'T', message: 'Hi' })
  expect({ ok, failure }).toEqual({ ok: false })
  expect(user()).not.toBeNull()
  expect(goToLogin).not.toHaveBeenCalled()
})

test.each<Manner<false>>([{ method: 'GET' }, { isAnonymous: true }])(
  'nor does one where none was sent: %o',
  async (manner) => {
    const refused = async () => {
      app.answerNext(PRODUCT_CONDITION, { status: false, message: 'Invalid Token' })
      expect(await ask(PRODUCT_CONDITION, manner)).toMatchObject({ ok: false, message: 'Some error occurred.' })
    }
    // A guest would be led to a login that changes nothing.
    await refused()
    await app.logIn('amara')
    await refused()
    expect(user()).not.toBeNull()
    expect(goToLogin).not.toHaveBeenCalled()
  },
)

test('what was asked with an expired login is not done in the name of a guest', async () => {
  const { access_token } = await app.logIn('amara')
  expireLogins()
  expect(await ask(PRODUCT_CONDITION)).toMatchObject({ ok: false, failure: 'expired' })
  expect(app.requests).toMatchObject([{ fields: { access_token } }])
})

test('a person is led to the login even if a background request noticed the expiry first', async () => {
  await app.logIn('amara')
  expireLogins()
  const { ready, release } = app.holdNext(GET_PROFILE)
  const pressed = ask(GET_PROFILE)
  await ready
  await ask(GET_PROFILE, { background: true })
  release()
  await pressed
  expect(goToLogin).toHaveBeenCalledTimes(1)
})

describe.each<[string, () => unknown, string | undefined]>([
  ['a logout', () => app.dispatch(endSession()), undefined],
  ['another login', () => app.logIn('theo'), 'theo@vicinora.example'],
])('overtaken by %s', (_, overtake, email) => {
  test.each<[string, () => void]>([
    ['an answer', () => {}],
    ['an invalid token', expireLogins],
  ])('%s changes nothing and says nothing', async (_, prepare) => {
    await app.logIn('amara')
    prepare()
    const { ready, release } = app.holdNext(GET_PROFILE)
    const late = ask(GET_PROFILE)
    await ready
    await overtake()
    release()
    expect(await late).toMatchObject({ ok: false, failure: 'overtaken', data: null, message: '' })
    expect(user()?.email).toBe(email)
    expect(goToLogin).not.toHaveBeenCalled()
    expect(app.toasts).toEqual([])
  })
})

test('what a guest asked for still arrives after they have logged in', async () => {
  const { ready, release } = app.holdNext(PRODUCT_CONDITION)
  const late = ask(PRODUCT_CONDITION)
  await ready
  await app.logIn('amara')
  release()
  expect(await late).toMatchObject({ ok: true })
})

test('what can be repeated is, before a lost answer is told', async () => {
  await app.logIn('amara')
  const lose = () => app.intercept(GET_PROFILE, () => Promise.reject(new Error('Lost.')))
  lose()
  expect(await ask(GET_PROFILE, { repeats: true })).toMatchObject({ ok: true })
  expect(app.toasts).toEqual([])
  lose()
  expect(await ask(GET_PROFILE)).toMatchObject({ failure: 'network' })
  expect(app.toasts).toEqual(['Network error.'])
})

function beAnIphone() {
  network.isLostWhileAway = true
  onTestFinished(() => void (network.isLostWhileAway = false))
}

test('an iPhone that has lost its connections reads once more, and writes nothing twice', async () => {
  beAnIphone()
  await app.logIn('amara')
  app.loseNext(GET_PROFILE)
  expect(await ask(GET_PROFILE)).toMatchObject({ ok: true })
  expect(app.toasts).toEqual([])
  for (const manner of [{ repeats: false }, { uncertain: true }] as const) {
    app.loseNext(GET_PROFILE)
    expect(await ask(GET_PROFILE, manner)).toMatchObject({ failure: 'network' })
  }
})

test.each([
  ['network', () => app.loseNext(GET_PROFILE)],
  ['timeout', timeOut],
])(
  'a server that remembers no attempts is asked nothing again after a %s, nor what became of it',
  async (failure, lose) => {
    client.remembersAttempts = () => false
    await app.logIn('amara')
    const lost = vi.fn()
    onTestFinished(listen(ListenerNames.ANSWER.LOST, lost))
    lose()
    expect(await post(GET_PROFILE, { once: true, repeats: true })(undefined, { from: {} })).toMatchObject({ failure })
    expect(app.requests).toHaveLength(1)
    expect(lost).not.toHaveBeenCalled()
    expect(app.toasts).toEqual(['No answer came. It may have worked all the same.'])
  },
)

test('an uncertain write explains a lost answer, but not a request that never left', async () => {
  await app.logIn('amara')
  const alerts: AlertContent[] = []
  const goHome = vi.fn()
  onTestFinished(listen(ListenerNames.ALERT.POP_ALERT, (alert) => alerts.push(alert)))
  onTestFinished(listen(ListenerNames.SESSION.GO_HOME, goHome))
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const uncertain = { doing: 'placing your order', later: 'your order is placed' }
  const lose = () => app.intercept(GET_PROFILE, () => Promise.reject(new Error('Lost.')))

  app.setOnline(false)
  expect(await ask(GET_PROFILE, { uncertain })).toMatchObject({ failure: 'offline', sent: false })
  app.setOnline(true)
  lose()
  await ask(GET_PROFILE, { uncertain: true })
  lose()
  expect(await ask(GET_PROFILE, { uncertain })).toMatchObject({ failure: 'network', sent: true })
  expect(app.toasts).toEqual(['Network error.', 'Network Error', 'Network Error'])
  expect(alerts).toEqual([])

  vi.advanceTimersByTime(1500)
  const text =
    'Some issue occurred while placing your order. \nYou will be notified if your order is placed, after network is ' +
    'available. \n\nNow you will be redirected to home.'
  expect(alerts).toMatchObject([{ title: 'Network Issue', text, button: [{ text: 'OK', isWayOut: true }] }])
  alerts[0]?.button[0]?.onClick?.()
  expect(goHome).toHaveBeenCalled()

  lose()
  await ask(GET_PROFILE, { uncertain })
  app.dispatch(endSession())
  vi.advanceTimersByTime(1500)
  expect(alerts).toHaveLength(1)

  // Nobody gets the time to send it again where it would be done twice.
  client.remembersAttempts = () => false
  lose()
  await ask(GET_PROFILE, { uncertain })
  vi.advanceTimersByTime(0)
  expect(alerts).toHaveLength(2)
})

test('the loader stays while work is under it, whatever else ends or fails', async () => {
  await app.logIn('amara')
  const closed = vi.fn()
  onTestFinished(listen(ListenerNames.LOADER.CLOSE_LOADER, closed))
  const { ready, release } = app.holdNext(GET_PROFILE)
  const slow = underLoader(post(GET_PROFILE)())
  await ready
  app.loseNext(PRODUCT_CONDITION)
  await underLoader(post(PRODUCT_CONDITION)())
  expect(closed).not.toHaveBeenCalled()
  release()
  await slow
  expect(closed).toHaveBeenCalledTimes(1)
})

test('whoever stops waiting for what is only read hears no more of it', async () => {
  beAnIphone()
  await app.logIn('amara')
  let stop: (() => void) | null = null
  onTestFinished(listen(ListenerNames.LOADER.OPEN_LOADER, (stopWaiting) => void (stop = stopWaiting)))
  const told = vi.fn()
  app.loseNext(GET_PROFILE)
  app.intercept(GET_PROFILE, () => new Promise(() => {}))
  const reading = readUnderLoader(() => post(GET_PROFILE)().then(told))
  const writing = underLoader(post(PRODUCT_CONDITION)())
  expect(stop).toBeNull()
  await writing
  stop!()
  expect(await reading).toBeNull()
  await expect.poll(() => told.mock.calls).toMatchObject([[{ failure: 'cancelled' }]])
  expect(app.toasts).toEqual([])
})

test('a form names its user once, and an address never does', async () => {
  const { user_id, access_token } = await app.logIn('amara')
  await post(GET_PROFILE)()
  await post(SEND_NOTIFICATION)({ user_id: '9', type: 'T', message: 'Hi' })
  await post(followApi.FOLLOWER_LIST)({ seller_id: '9', user_id: undefined })
  await post(authApi.SEND_NEW_EMAIL_OTP, { isAnonymous: true })({ email: 'new@address.example' })
  expect(await get(settingsApi.HELP)()).toMatchObject({ ok: true })
  expect(app.requests.map(({ fields }) => fields)).toEqual([
    { user_id, access_token },
    { user_id: '9', type: 'T', message: 'Hi', sender_token: access_token },
    { seller_id: '9', access_token },
    { email: 'new@address.example' },
    {},
  ])
})

test('a file goes behind the session, by which the server decides whether to take it', async () => {
  await app.logIn('amara')
  const image = { uri: URL.createObjectURL(samplePicture()), name: 'me.webp', type: 'image/webp' }
  expect(await post(authApi.EDIT_PROFILE_IMAGE)({ image })).toMatchObject({ ok: true })
  expect((await app.backend.userRecordOf('amara')).profile).toMatch(/[\w-]{36}\.webp$/)
})

test('a file that is gone is told, and nothing is sent', async () => {
  const image = { uri: 'blob:nodedata:gone', name: 'me.jpg', type: 'image/jpeg' }
  expect(await post(authApi.EDIT_PROFILE_IMAGE)({ image })).toMatchObject({ failure: 'file', sent: false })
  expect(app.toasts).toEqual(['A file could not be read. Please choose it again.'])
  expect(app.requests).toEqual([])
})

test.each([
  [undefined, 'v3_0'],
  ['', 'v3_0'],
  [2, 'v2_0'],
  ['4.5', 'v4_5'],
  ['2.0/Users/deleteAccount?', 'v3_0'],
])('the phase %j leads to %s', (phase, version) => {
  expect(ApiPhaseGenerator(phase, '/Orders')).toBe(`/master/panel/api/${version}/Orders`)
})
