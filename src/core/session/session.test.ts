import { beforeEach, expect, test, vi } from 'vitest'
import { startApp, type TestApp } from '@/testing/startApp'
import { authApi, settingsApi } from '../api/endpoints'
import { checkSession } from './checkSession'
import { endSession } from './session'
import { userLogin, userRegister } from './userLogin'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const user = () => app.state().user.userData
const logInAs = (name: string, password = 'sunflower') =>
  app.dispatch(userLogin({ identity: `${name}@vicinora.example`, password, login_type: '0', social_id: '0' }))

test('a login needs an answer with an access token', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  const anna = { user_id: '7', access_token: 'secret' }
  for (const body of [
    { status: false, message: 'Wrong password', data: anna },
    { status: true, data: { ...anna, access_token: '' } },
    { status: true, data: null },
  ]) {
    app.answerNext(authApi.LOGIN, body)
    await logInAs('anna')
    expect(user()).toBeNull()
  }
})

test('whoever has signed up without a place has no zip code', async () => {
  app.answerNext(authApi.LOGIN, { status: true, data: { user_id: 7, access_token: 'secret', zipcode: 0 } })
  await logInAs('anna')
  expect(user()).toMatchObject({ user_id: '7', zipcode: '' })
})

test.each([
  { status: false, message: 'No Data Found' },
  { status: true, data: null },
])('a login that gives nobody leaves whoever is logged in: %j', async (body) => {
  await app.logIn('amara')
  app.answerNext(authApi.LOGIN, body)
  await logInAs('anna')
  expect(user()?.first_name).toBe('Amara Reyes')
})

test('a login does not depend on the one before', async () => {
  await app.logIn('theo')
  app.backend.db.run('DELETE FROM session')
  expect(await logInAs('amara')).toMatchObject({ ok: true })
  expect(app.requests).toHaveLength(1)
  expect(user()?.first_name).toBe('Amara Reyes')
})

test.each(['sunflower', 'wrong'])('a late login with the password "%s" leaves a later one alone', async (password) => {
  const { ready, release } = app.holdNext(authApi.LOGIN)
  const late = logInAs('theo', password)
  await ready
  await app.logIn('amara')
  release()
  expect(await late).toMatchObject({ failure: 'overtaken' })
  expect(user()?.first_name).toBe('Amara Reyes')
  expect(app.toasts).toEqual([])
})

test('a late sign-up does not undo a logout', async () => {
  app.intercept(authApi.REGISTER, async () => {
    await app.logIn('amara')
    app.dispatch(endSession())
    return Response.json({ status: true, data: { user_id: '7', access_token: 'secret' } })
  })
  await app.dispatch(userRegister({ first_name: '', email: '', password: '', login_type: '0', zipcode: '' }))
  expect(user()).toBeNull()
})

test('the check of a saved login ends it only if the server says no', async () => {
  await app.logIn('amara')
  await app.dispatch(checkSession())
  app.loseNext(settingsApi.CHECK_ACCESS_TOKEN)
  await app.dispatch(checkSession())
  expect(user()).not.toBeNull()

  app.backend.db.run('DELETE FROM session')
  await app.dispatch(checkSession())
  expect(user()).toBeNull()
  expect(app.toasts).toEqual([])
})
