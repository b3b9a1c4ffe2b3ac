import { beforeEach, expect, test } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { setUserCurrentLocation } from '@/core/session/userSlice'
import { startApp, type TestApp } from '@/testing/startApp'
import { logOut } from '../logOut'
import { logInByEmail, register } from './logIn'
import { sendOtp, verifyEmail } from './requests'
import { socialLogin } from './socialLogin'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const user = () => app.state().user
const home = { zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }
const password = 'correct horse'

test('a sign-up requires the code, logs in, and keeps neither password nor code in the store', async () => {
  const email = 'nora@mail.example'
  expect(await verifyEmail({ email })).toMatchObject({ ok: false })
  expect(app.toasts).toEqual([])
  await sendOtp({ email })
  const otp = app.backend.codeFor(email)
  const account = { name: 'Nora', email, password }

  const wrong = String((Number(otp) + 1) % 10_000).padStart(4, '0')
  expect(await app.dispatch(register({ ...account, otp: wrong }))).toMatchObject({ ok: false })
  expect(user().userData).toBeNull()

  await app.dispatch(register({ ...account, otp }))
  expect(user().userData).toMatchObject({ first_name: 'Nora', email })
  expect(app.toasts).toEqual(['Invalid OTP. Please try again.', 'Welcome to Vicinora.'])
  expect(JSON.stringify(app.state())).not.toMatch(new RegExp(`${password}|"${otp}"`))
})

test('a login needs the right password, and a logout takes the pushes along, but not the place', async () => {
  app.dispatch(setUserCurrentLocation(home))
  await app.dispatch(logInByEmail('amara@vicinora.example', 'not this one'))
  expect(app.toasts).toEqual(['Incorrect email or password.'])

  await app.dispatch(logInByEmail('amara@vicinora.example', 'sunflower'))
  expect(user()).toMatchObject({ isOnboarding: true, userData: { first_name: 'Amara Reyes' } })

  const hearsPushes = () => app.backend.db.get("SELECT 1 FROM session WHERE device_token = 'this phone'")
  app.backend.db.run("UPDATE session SET device_token = 'this phone'")
  app.setOnline(false)
  app.dispatch(logOut())
  app.setOnline(true)
  await expect.poll(hearsPushes, { timeout: 10_000 }).toBeUndefined()
  expect(user()).toMatchObject({ userData: null, userCurrentLocation: home })
})

test('a login without an answer shows a message', async () => {
  const logIn = () => app.dispatch(logInByEmail('amara@vicinora.example', 'sunflower'))
  app.answerNext(authApi.LOGIN, {}, 502)
  await logIn()
  app.loseNext(authApi.LOGIN)
  await logIn()
  expect(app.toasts).toEqual(['The server could not answer. Please try again.', 'Network error.'])
})

test('a Google login sends the identity token, and refuses the name Vicinora', async () => {
  const logIn = (firstName: string, isSetUp = true) => {
    const names = [firstName, null, 'Quinn']
    const signIn = async () => ({ identityToken: 'a.b.c', email: 'nora@mail.example', names })
    return app.dispatch(socialLogin({ name: 'Google', isSetUp, signIn }))
  }
  await logIn('Nora', false)
  await logIn('VICINORA Support')
  expect(app.requests).toEqual([])
  expect(app.toasts).toEqual([
    expect.stringMatching(/not set up/),
    expect.stringMatching(/^Vicinora is not allowed in name/),
  ])

  app.dispatch(setUserCurrentLocation(home))
  await logIn('Nora')
  expect(app.requests[0]?.fields).toMatchObject({
    identity: 'nora@mail.example',
    first_name: 'Nora Quinn',
    password: '',
    login_type: '1',
    social_id: '2',
    social_token: 'a.b.c',
    zipcode: '07040',
  })
})
