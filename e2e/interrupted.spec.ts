import type { Page } from '@playwright/test'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import type { TestBackend } from '../server/testing'
import { expect, openOn, openRoute, press, setTab, test } from './harness'
import { button } from './locators'
import { routeExamples } from './routeExamples'
import { entered, expectShown, openExample, thought, writeEverywhere, type Target } from './steps/anyScreen'
import { logInAs } from './steps/loginPage'

interface Visit {
  page: Page
  backend: TestBackend
  /** Null is a guest. */
  person: Neighbour | null
}

/** What a push or a link may open at any time: a page of a tab, and one that lies over them. */
const elsewhere = [
  ['categorisedProducts', { category_id: '1', name: 'Art & Handmade' }],
  ['productDetail', { product_id: idOfThing('honey-jar') }],
] as unknown as Target[]

const keyInFront = (page: Page): Promise<string> =>
  page.evaluate(() => Reflect.get(globalThis, 'navigationRef').getCurrentRoute().key)

/** The server ends the login, and somebody logs in as soon as the app asks. */
async function logInAnew({ page, backend, person }: Visit, next: 'amara' | 'theo') {
  backend.db.run('DELETE FROM session WHERE user_id = ?', people[person!].user_id)
  await page.evaluate(() => Reflect.get(globalThis, 'RootNavigation').push('profile'))
  await button(page, 'Login').waitFor()
  await logInAs(page, next)
  await expect(button(page, 'Delete Account')).toBeVisible()
}

/** What can happen to somebody who writes, on any screen. After each, it is in front again, with all that was there. */
const interruptions: Record<string, (visit: Visit) => Promise<unknown>> = {
  async 'other pages were opened'({ page }) {
    const key = await keyInFront(page)
    for (const target of elsewhere) {
      await openRoute(page, ...target)
      await expect.poll(() => keyInFront(page)).not.toBe(key)
      await press(page, 'Back')
      await expect.poll(() => keyInFront(page)).toBe(key)
    }
  },
  async 'the app was in the background'({ page }) {
    await setTab(page, 'hidden')
    await setTab(page, 'visible')
  },
  async 'the connection was gone'({ page }) {
    await page.context().setOffline(true)
    await page.context().setOffline(false)
  },
  async 'the login had ended'(visit) {
    if (!visit.person) return
    await logInAnew(visit, visit.person as 'amara' | 'theo')
    // The browser's own history is still taking the login out.
    await visit.page.evaluate(() => Reflect.get(globalThis, 'navigationRef').goBack())
  },
}

/** Whether something can still be found: on the screens, in the store, or saved on the device. */
const isAnywhere = (page: Page, words: string) =>
  page.evaluate((words) => {
    const typed = Array.from(document.querySelectorAll<HTMLInputElement>('input, textarea'), ({ value }) => value)
    const state = Reflect.get(globalThis, 'store').getState()
    return JSON.stringify([document.body.textContent, typed, state, localStorage]).includes(words)
  }, words)

for (const [group, examples] of Object.entries(routeExamples)) {
  test(`${group}: what is being written outlives interruptions, and nobody else reads it`, async ({
    newBrowser,
    backend,
    crashes,
  }) => {
    test.setTimeout(180_000)
    const visits = new Map<Neighbour | null, Visit>()
    const begin = async (person: Neighbour | null) => {
      const page = await newBrowser()
      await openOn(page, person && (await backend.userRecordOf(person)), '/')
      await page.waitForFunction(() => Reflect.get(globalThis, 'navigationRef')?.isReady())
      // They lie below whatever follows, which returning to them would close.
      for (const target of elsewhere) await openRoute(page, ...target)
      const visit = { page, backend, person }
      visits.set(person, visit)
      return visit
    }
    for (const [route, example] of Object.entries(examples)) {
      const { as: person = 'amara', isBrief } = example
      const visit = visits.get(person) ?? (await begin(person))
      const { page } = visit
      // Each opens above the one before, which still holds what was written there.
      await openExample(page, backend, route, example)
      await expectShown(page, route)
      if (!(await writeEverywhere(page)) || isBrief) continue
      const key = await keyInFront(page)
      const before = await entered(page)
      for (const [interruption, interrupt] of Object.entries(interruptions)) {
        await interrupt(visit)
        await expect.poll(() => keyInFront(page), `${route}, after ${interruption}`).toBe(key)
        await expect.poll(() => entered(page), `${route}, after ${interruption}`).toEqual(before)
      }
    }
    for (const visit of visits.values()) {
      if (!visit.person || !(await isAnywhere(visit.page, thought))) continue
      await logInAnew(visit, visit.person === 'theo' ? 'amara' : 'theo')
      // What is saved on the device follows a moment later.
      await expect.poll(() => isAnywhere(visit.page, thought)).toBe(false)
    }
    // The chat's library complains of what it still sends for a login that has ended.
    const others = crashes.filter(({ message }) => !message.includes('permission_denied'))
    crashes.splice(0, crashes.length, ...others)
  })
}
