import { beforeEach, expect, test } from 'vitest'
import { PremiumTabApi } from '@/core/api/endpoints'
import { startApp, type TestApp } from '@/testing/startApp'
import { people } from '../../../../server/features/accounts/demoPeople'
import { activeTabOf } from '../../../../server/features/people/activeTabOf'
import { getCustomTabData } from '../ownTab'
import { saveTab } from './saveTab'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const theosTab = () => activeTabOf(app.backend.db, people.theo.user_id)

test('a member’s very first save keeps "Active"', async () => {
  await app.logIn('oliver')
  expect(await getCustomTabData()).toMatchObject({ ok: false })
  expect(await saveTab({ name: 'Repairs', isActive: true })).toMatchObject({ ok: true })
  expect((await getCustomTabData()).data).toMatchObject({ name: 'Repairs', isActive: true })
  expect(app.toasts).toEqual([])
})

test('a second save changes the same tab, which others no longer see once it is off', async () => {
  await app.logIn('theo')
  const { id } = theosTab()!
  await saveTab({ name: 'Glazes', isActive: false })
  expect((await getCustomTabData()).data).toEqual({ id, name: 'Glazes', isActive: false })
  expect(theosTab()).toBeUndefined()
})

test('what is switched here leaves alone the title that another device has given meanwhile', async () => {
  await app.logIn('theo')
  await app.backend.post(PremiumTabApi.CREATE_CUSTOME_TAB, { ...app.backend.signIn('theo'), tab_name: 'Glazes' })
  await saveTab({ isActive: false })
  expect((await getCustomTabData()).data).toMatchObject({ name: 'Glazes', isActive: false })
})

test('a tab rests while its owner is no member', async () => {
  const { user_id } = await app.logIn('theo')
  const setMember = (flag: string) =>
    app.backend.db.run('UPDATE user SET is_subscription = ? WHERE user_id = ?', flag, user_id)

  setMember('0')
  expect(theosTab()).toBeUndefined()
  expect(await getCustomTabData()).toMatchObject({ ok: false })
  expect(await saveTab({ name: 'Glazes', isActive: false })).toMatchObject({ ok: false })
  expect(app.toasts).toEqual(['A tab of your own comes with Premium.'])

  setMember('1')
  expect(theosTab()).toMatchObject({ tab_name: 'Workshop' })
})

test('nobody switches another member’s tab', async () => {
  const fields = { ...app.backend.signIn('oliver'), id: theosTab()?.id, status: '0' }
  const { message } = await app.backend.post(PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB, fields)
  expect(message).toBe('This belongs to another account.')
  expect(theosTab()).toBeDefined()
})
