import { beforeEach, expect, test } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { refreshUser } from '@/core/session/refreshUser'
import { endSession } from '@/core/session/session'
import { sendNotificationApi } from '@/features/notifications/sendNotificationApi'
import { linkFields, readSocialLink } from '@/features/people/rules/socialLinks'
import { startApp, type TestApp } from '@/testing/startApp'
import { saveSwitches, switchesOf } from './menu/saveSwitches'
import type { Switches } from './types'
import { saveProfile } from './edit/saveProfile'
import { saveLinks } from './menu/saveLinks'
import { setUserSocialMedia } from './requests'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})

const teapot = '1001'

const stored = () => switchesOf(app.state().user.userData!)
const kept = () => app.backend.db.get(`SELECT notification, email_setting FROM user WHERE user_id = '101'`)

const on: Switches = { notification: '1', email_setting: '1' }
const off: Switches = { notification: '0', email_setting: '0' }

test('of quick changes the last one holds, and only one request is under way at a time', async () => {
  let wanted = off
  const saves = () => app.requests.filter(({ path }) => path === authApi.EMAIL_NOTIFCATION_UPDATE)
  const { ready, release } = app.holdNext(authApi.EMAIL_NOTIFCATION_UPDATE)
  const saving = app.dispatch(saveSwitches(() => wanted))
  await ready
  wanted = { ...off, notification: '1' }
  wanted = { ...on, notification: '0' }
  expect(saves()).toHaveLength(1)
  release()
  await saving
  expect(saves()).toHaveLength(2)
  expect([stored(), kept()]).toEqual([wanted, wanted])
})

test('a switch leaves the other one as another device has set it', async () => {
  const elsewhere = { ...app.backend.signIn('theo'), ...on, email_setting: '0' } as const
  await app.backend.post(authApi.EMAIL_NOTIFCATION_UPDATE, elsewhere)
  const moved = { notification: '0' } as const
  await app.dispatch(saveSwitches(() => moved))
  expect([stored(), kept()]).toEqual([off, off])
})

test('a refused change leaves both switches as they are saved', async () => {
  app.answerNext(authApi.EMAIL_NOTIFCATION_UPDATE, { status: false, message: 'Not now.' })
  await app.dispatch(saveSwitches(() => off))
  expect([stored(), kept(), app.toasts]).toEqual([on, on, ['Not now.']])
})

test('after a logout, nothing of it reaches the settings of the next person', async () => {
  let wanted = off
  const { ready, release } = app.holdNext(authApi.EMAIL_NOTIFCATION_UPDATE)
  const saving = app.dispatch(saveSwitches(() => wanted))
  await ready
  wanted = { ...off, notification: '1' }
  app.dispatch(endSession())
  await app.logIn('amara')
  release()
  await saving
  expect(stored()).toEqual(on)
})

test('a record that was read before a change doesn’t take it back', async () => {
  const { ready, release } = app.holdNext(authApi.GET_PROFILE)
  const reading = app.dispatch(refreshUser())
  await ready
  await app.dispatch(saveSwitches(() => off))
  release()
  await reading
  expect(stored()).toEqual(off)
})

test.each([
  [on, ['mail', 'push']],
  [{ ...on, email_setting: '0' } as const, ['push']],
  [{ ...on, notification: '0' } as const, ['mail']],
  [off, []],
])('with %j somebody’s question arrives by %j', async (switches, kinds) => {
  await app.dispatch(saveSwitches(() => switches))
  await app.logIn('amara')
  const about = { type: 'OPEN_VICINORA_DOOR_TO_DOOR', product_id: teapot, add_to_list: '1', message: '' }
  expect(await sendNotificationApi({ user_id: '101', ...about })).toMatchObject({ ok: true })
  expect(app.backend.outbox.list().map(({ kind }) => kind)).toEqual(kinds)
})

test('links are kept as they were written, and refused when one holds no address', async () => {
  const links = { ...readSocialLink(''), twitter: 'see www.clay.example', google: 'clay' }
  expect(await setUserSocialMedia(linkFields('profile', links))).toMatchObject({
    ok: false,
    message: 'Enter valid google link.',
  })
  const { data } = await setUserSocialMedia(linkFields('profile', { ...links, google: '' }))
  expect(readSocialLink(data?.social_link)).toEqual({ ...links, google: '' })
})

test('a new picture and new links are there, whatever the answer to them holds', async () => {
  const before = app.state().user.userData!
  for (const path of [authApi.EDIT_PROFILE_IMAGE, authApi.SET_SOCIAL_MEDIA])
    app.intercept(path, (pass) => pass().then(() => Response.json({ status: true, data: [] })))
  const picture = { uri: 'data:image/webp;base64,UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=', name: 'me.webp', video: false }
  expect(await app.dispatch(saveProfile({ picture }))).toMatchObject({ ok: true })
  expect(await app.dispatch(saveLinks({ yelp: 'www.yelp.example/clay' }))).toMatchObject({ ok: true })
  const { profile, social_link } = app.state().user.userData!
  expect(profile).not.toBe(before.profile)
  expect(readSocialLink(social_link)).toEqual({
    ...readSocialLink(before.social_link),
    yelp: 'www.yelp.example/clay',
  })
})

test('a save changes what was typed alone, and undoes nothing of another device', async () => {
  const { email, first_name, social_link } = app.state().user.userData!
  const other = app.backend.signIn('theo')
  const links = { ...readSocialLink(social_link), tiktok: 'www.tiktok.example/clay' }
  await app.backend.post(authApi.EDIT_PROFILE, { ...other, email, first_name, about_store: 'Closed in May.' })
  await app.backend.post(authApi.SET_SOCIAL_MEDIA, { ...other, ...linkFields('profile', links) })

  expect(await app.dispatch(saveProfile({ name: 'Theo' }))).toMatchObject({ ok: true })
  expect(await app.dispatch(saveLinks({ yelp: 'www.yelp.example/clay' }))).toMatchObject({ ok: true })
  const user = app.state().user.userData!
  expect(user).toMatchObject({ first_name: 'Theo', about_store: 'Closed in May.' })
  expect(readSocialLink(user.social_link)).toEqual({ ...links, yelp: 'www.yelp.example/clay' })
})
