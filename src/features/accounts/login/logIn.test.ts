import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { client } from '@/core/api/client'
import { setUserCurrentLocation } from '@/core/session/userSlice'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { AppState } from '@/core/store/state'
import type { AppNavigation } from '@/navigation/routes'
import { createStore } from '@/store'
import { startTestBackend, type TestBackend } from '../../../../server/testing'
import { logOut } from '../logOut'
import { logInByEmail, register, type AfterLogin } from './logIn'
import { sendOtp, verifyEmail } from './requests'
import { socialLogin } from './socialLogin'

let backend: TestBackend
let store: ReturnType<typeof createStore>['store']
let toasts: string[]
let stopListening: () => void

beforeEach(async () => {
  backend = await startTestBackend()
  client.address = backend.address
  store = createStore().store
  toasts = []
  stopListening = listen(ListenerNames.TOAST.SHOW_TOAST, ({ text }) => void toasts.push(text))
})

afterEach(async () => {
  stopListening()
  vi.unstubAllEnvs()
  client.address = ''
  client.currentUser = () => null
  await backend.close()
})

const user = () => (store.getState() as AppState).user
const home = { zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }
const password = 'correct horse'

interface Stack {
  routes: { name: string }[]
}

/** A stand-in for the navigation that records the open screens. */
function openScreens(...names: string[]) {
  const screens: [name: string, params?: object][] = names.map((name) => [name])
  const navigation = {
    dispatch: (change: (stack: Stack) => { payload: Stack }) => {
      const { payload } = change({ routes: screens.map(([name]) => ({ name })) })
      screens.splice(0, screens.length, ...payload.routes.map(({ name }): [string] => [name]))
    },
    navigate: (...screen: [string, object?]) => void screens.push(screen),
  }
  return { screens, navigation: navigation as unknown as AppNavigation }
}

test('a sign-up requires the code, logs in, and keeps neither password nor code in the store', async () => {
  const email = 'nora@mail.example'
  const { screens, navigation } = openScreens(
    'drawerNavigation',
    'DealsDetails',
    'loginScreen',
    'signupScreen',
    'otpScreen',
  )
  expect(await store.dispatch(verifyEmail({ email }))).toMatchObject({ ok: false })
  expect(toasts).toEqual([])
  await store.dispatch(sendOtp({ email }))
  const otp = backend.codeFor(email)
  const account = { name: 'Nora', email, password }

  const wrong = String((Number(otp) + 1) % 10_000).padStart(4, '0')
  expect(await store.dispatch(register({ ...account, otp: wrong }, navigation))).toMatchObject({ ok: false })
  expect(user().userData).toBeNull()
  expect(screens).toHaveLength(5)

  await store.dispatch(register({ ...account, otp }, navigation))
  expect(user().userData).toMatchObject({ first_name: 'Nora', email })
  expect(screens).toEqual([['drawerNavigation'], ['DealsDetails'], ['getCurrentLocation', { isFromLogin: true }]])
  expect(toasts).toEqual(['Invalid OTP. Please try again.', 'Welcome to Vicinora.'])
  expect(JSON.stringify(store.getState())).not.toMatch(new RegExp(`${password}|"${otp}"`))
})

test.each<[string, AfterLogin | undefined, [string, object?][]]>([
  ['returns to the previous screen', undefined, []],
  [
    'opens the requested screen',
    { goto: 'MakeOffer', gotoParams: { product_id: '7' } },
    [['MakeOffer', { product_id: '7' }]],
  ],
])('a login %s', async (_, after, opened) => {
  store.dispatch(setUserCurrentLocation(home))
  const { screens, navigation } = openScreens('drawerNavigation', 'loginScreen', 'userLoginScreen')
  await store.dispatch(logInByEmail('amara@vicinora.example', 'not this one', navigation, after))
  expect(screens).toHaveLength(3)
  expect(toasts).toEqual(['Incorrect email or password.'])

  await store.dispatch(logInByEmail('amara@vicinora.example', 'sunflower', navigation, after))
  expect(screens).toEqual([['drawerNavigation'], ...opened])
  expect(user()).toMatchObject({ isOnboarding: true, userData: { first_name: 'Amara Reyes' } })

  const hearsPushes = () => backend.db.get("SELECT 1 FROM session WHERE device_token = 'this phone'")
  backend.db.run("UPDATE session SET device_token = 'this phone'")
  store.dispatch(logOut())
  await expect.poll(hearsPushes).toBeUndefined()
  expect(user()).toMatchObject({ userData: null, userCurrentLocation: home })
})

test('a login without an answer shows a message', async () => {
  const { navigation } = openScreens('userLoginScreen')
  const logIn = () => store.dispatch(logInByEmail('amara@vicinora.example', 'sunflower', navigation))
  const unable = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('', { status: 502 }))
  await logIn()
  unable.mockRestore()
  client.address = 'http://127.0.0.1:9'
  await logIn()
  expect(toasts).toEqual(['The server could not answer. Please try again.', 'Network error.'])
})

test('a Google login sends the identity token, and refuses the name Vicinora', async () => {
  const requests = vi.spyOn(globalThis, 'fetch')
  const { navigation } = openScreens('loginScreen')
  const logIn = (firstName: string, isSetUp = true) => {
    const signIn = async () => ({ identityToken: 'a.b.c', email: 'nora@mail.example', firstName })
    return store.dispatch(socialLogin({ name: 'Google', isSetUp, signIn }, navigation))
  }
  await logIn('Nora', false)
  await logIn('VICINORA Support')
  expect(requests).not.toHaveBeenCalled()
  expect(toasts).toEqual([
    expect.stringMatching(/not set up/),
    expect.stringMatching(/^Vicinora is not allowed in name/),
  ])

  store.dispatch(setUserCurrentLocation(home))
  await logIn('Nora')
  const sent = requests.mock.calls[0]?.[1]?.body as FormData & Iterable<[string, string]>
  expect(Object.fromEntries(sent)).toMatchObject({
    identity: 'nora@mail.example',
    first_name: 'Nora',
    password: '',
    login_type: '1',
    social_id: '2',
    social_token: 'a.b.c',
    zipcode: '07040',
  })
  requests.mockRestore()
})
