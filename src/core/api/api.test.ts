import { combineReducers, configureStore, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { network } from '@/platform/network'
import { APIConstants } from '../config'
import { userLogin, userReducer } from '../session/userSlice'
import { ListenerNames } from '../signals/channels'
import { listen } from '../signals/eventBus'
import type { ToastOptions } from '../signals/overlays'
import { formSlice } from '../store/formSlice'
import type { AppDispatch } from '../store/state'
import { apiCall, apiCancelAll } from './apiCall'
import { apiMiddleware } from './apiMiddleware'
import { client } from './client'
import { ApiPhaseGenerator, authApi, productApi } from './endpoints'
import { post } from './post'

let server: Server
/** What the server answers next, and the requests it has received. */
let answer: { status?: number; body?: unknown; after?: Promise<unknown>; isExpired?: boolean }
let asked: { url: string; type: string; body: string }[]
let toasts: string[]
let silence: () => void

const invalidToken = { status: false, message: 'Invalid Token', data: [] }

beforeEach(async () => {
  asked = []
  toasts = []
  answer = {}
  server = createServer(async (request, response) => {
    let body = ''
    for await (const chunk of request) body += String(chunk)
    asked.push({ url: request.url ?? '', type: request.headers['content-type'] ?? '', body })
    await answer.after
    const isRefused = answer.isExpired && body.includes('access_token')
    response.writeHead(answer.status ?? 200, { 'content-type': 'application/json' })
    response.end(JSON.stringify(isRefused ? invalidToken : (answer.body ?? { status: true, data: [] })))
  })
  await new Promise<void>((ready) => server.listen(0, ready))
  client.address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  silence = listen<ToastOptions>(ListenerNames.TOAST.SHOW_TOAST, ({ text }) => toasts.push(text))
})

afterEach(() => {
  silence()
  server.close()
  server.closeAllConnections()
  client.address = ''
  client.currentUser = () => null
  vi.restoreAllMocks()
})

function startStore() {
  const seen: string[] = []
  const store = configureStore({
    reducer: combineReducers({
      user: userReducer,
      seen: (_: null | undefined, { type }: UnknownAction) => (seen.push(type), null),
    }),
    middleware: (chain) => chain({ serializableCheck: false, immutableCheck: false }).concat(apiMiddleware),
  })
  client.currentUser = () => store.getState().user.userData
  seen.length = 0
  return { store: { ...store, dispatch: store.dispatch as AppDispatch }, seen }
}

const anna = { user_id: '7', access_token: 'secret', first_name: 'Anna', email: 'anna@example.com', zipcode: '53703' }
const fetchThings = apiCall('FETCH_THINGS', productApi.PRODUCT_CONDITION, { cancelable: true })
const login = { identity: 'anna', password: 'secret', login_type: '0', social_id: '0' } as const

test('a login needs an answer with an access token; later requests identify the user', async () => {
  const { store } = startStore()
  for (const body of [
    { status: false, message: 'Wrong password', data: anna },
    { status: true, data: { ...anna, access_token: '' } },
    { status: true, data: null },
  ]) {
    answer = { body }
    expect((await store.dispatch(userLogin(login))).sent).toBe(true)
    expect(store.getState().user.userData).toBeNull()
  }
  expect(toasts).toEqual(['Wrong password'])

  answer = { body: { status: true, data: anna } }
  await store.dispatch(userLogin(login))
  expect(store.getState().user.userData).toEqual(anna)

  await post(authApi.RESET_PASSWORD)({ user_id: '9', new_password: '', otp: '' })
  const { type, body } = asked.at(-1)!
  expect(type).toMatch(/^multipart\/form-data; boundary=/)
  expect(body).toMatch(/name="user_id"\s+9\s/)
  expect(body).toMatch(/name="access_token"\s+secret\s/)
})

test('an expired login opens the login screen, a late answer to an earlier login does not', async () => {
  const { store } = startStore()
  const goToLogin = vi.fn()
  const stop = listen(ListenerNames.SESSION.GO_TO_LOGIN, goToLogin)
  answer = { body: { status: true, data: anna } }
  await store.dispatch(userLogin(login))

  let release = () => {}
  answer = {
    body: invalidToken,
    after: new Promise<void>((done) => (release = done)),
  }
  const late = store.dispatch(fetchThings())
  await vi.waitFor(() => expect(asked).toHaveLength(2))
  const held = answer
  answer = { body: { status: true, data: { ...anna, access_token: 'newer' } } }
  await store.dispatch(userLogin(login))
  answer = held
  release()
  await late
  expect(store.getState().user.userData?.access_token).toBe('newer')

  await store.dispatch(fetchThings())
  expect(store.getState().user.userData).toBeNull()
  expect(goToLogin).toHaveBeenCalledTimes(1)
  expect(toasts).toEqual([])
  stop()
})

test('a request with an expired login is repeated as a guest', async () => {
  const { store } = startStore()
  answer = { body: { status: true, data: anna } }
  await store.dispatch(userLogin(login))
  answer = { body: { status: true, data: ['a'] }, isExpired: true }
  const outcomes = await Promise.all([store.dispatch(fetchThings()), store.dispatch(fetchThings())])
  expect(outcomes).toMatchObject([{ data: ['a'] }, { data: ['a'] }])
  expect(store.getState().user.userData).toBeNull()
})

test('each outcome dispatches its actions in order and resolves the call', async () => {
  const { store, seen } = startStore()
  const run = async () => {
    seen.length = 0
    const outcome = await store.dispatch(fetchThings())
    return { actions: seen.slice(1), ...outcome }
  }
  answer = { body: { status: true, data: ['a'], advData: ['ad'] } }
  expect(await run()).toMatchObject({
    ok: true,
    data: ['a'],
    advData: ['ad'],
    actions: ['API_START', 'FETCH_THINGS_SUCCESS', 'API_END'],
  })

  answer = { body: { message: '' } }
  expect(await run()).toMatchObject({ ok: false, sent: true, message: 'Some error occurred' })

  answer = { status: 403 }
  expect((await run()).actions).toEqual([
    'API_START',
    'FETCH_THINGS_SUCCESS',
    'API_ERROR',
    'FETCH_THINGS_FAILURE',
    'API_END',
  ])

  vi.spyOn(network, 'isOnline').mockResolvedValue(false)
  expect(await run()).toMatchObject({ ok: false, sent: false, actions: ['FETCH_THINGS_SUCCESS'] })
  expect(toasts.at(-1)).toBe('Network error.')
})

test('leaving a list silently aborts its reads, but no writes', async () => {
  const { store } = startStore()
  const save = apiCall('SAVE_THING', authApi.DELETEACCOUNT)
  let release = () => {}
  answer = { after: new Promise<void>((done) => (release = done)) }
  const read = store.dispatch(fetchThings())
  const write = store.dispatch(save())
  await vi.waitFor(() => expect(asked).toHaveLength(2))
  store.dispatch(apiCancelAll())
  expect((await read).ok).toBe(false)
  release()
  expect((await write).ok).toBe(true)
  expect(toasts).toEqual([])
})

test('a request that takes too long ends with a message', async () => {
  const { store, seen } = startStore()
  const { timeout } = APIConstants
  onTestFinished(() => void Object.assign(APIConstants, { timeout }))
  Object.assign(APIConstants, { timeout: 50 })
  answer = { after: new Promise((done) => setTimeout(done, 500)) }
  expect(await store.dispatch(fetchThings())).toMatchObject({ ok: false, failure: 'timeout' })
  expect(await post(authApi.DELETEACCOUNT)()).toMatchObject({ ok: false, failure: 'timeout' })
  expect(seen.at(-1)).toBe('API_END')
  expect(toasts).toEqual(['Internet may be slow.', 'Internet may be slow.'])
})

test.each([
  ['a refusal with a message', { status: false, message: 'Too far away', data: [] }, ['Too far away']],
  ['a refusal without data', { status: false, message: 'Too far away', data: null }, []],
  ['an empty list', { status: false, message: 'No Data Found', data: [] }, []],
  ['an expired login', { status: false, message: 'Invalid token', data: [] }, []],
  ['success that holds nothing', { status: true, message: 'Saved', data: null }, []],
])('a request without a slice fails after %s', async (_, body, said) => {
  answer = { body }
  expect(await post(authApi.DELETEACCOUNT)()).toMatchObject({ ok: false, sent: true })
  expect(toasts).toEqual(said)
})

test('requests about an older product use its API version', () => {
  const url = productApi.PRODUCT_DETAIL
  expect(ApiPhaseGenerator('', url)).toBe('/master/panel/api/v3_0/Product/productDetail')
  expect(ApiPhaseGenerator(2, url)).toBe('/master/panel/api/v2_0/Product/productDetail')
  expect(ApiPhaseGenerator('4.5', url)).toBe('/master/panel/api/v4_5/Product/productDetail')
})

test('a form slice sets fields, runs its own cases and can be reset', () => {
  const form = formSlice(
    'jobForm',
    { title: '', tags: [] as string[] },
    { setTitle: 'title' },
    { addTag: (state, { payload }: PayloadAction<string>) => void state.tags.push(payload) },
  )
  const store = configureStore({ reducer: form.reducer })
  form.setters.setTitle('Baker', store.dispatch)
  form.setters.addTag('bread', store.dispatch)
  expect(store.getState()).toEqual({ title: 'Baker', tags: ['bread'] })
  form.resetData(store.dispatch)
  expect(store.getState()).toEqual({ title: '', tags: [] })
})
