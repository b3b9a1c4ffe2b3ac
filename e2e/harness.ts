import { AxeBuilder } from '@axe-core/playwright'
import { test as base, expect, type BrowserContext, type Page, type Route } from '@playwright/test'
import { services } from '@/core/config'
import type { AppState } from '@/core/store/state'
import type { UserRecord } from '@/core/types'
import type { RootNavigation } from '@/navigation/RootNavigation'
import type { Neighbour } from '../server/features/accounts/demoPeople'
import { startTestBackend, type TestBackend } from '../server/testing'
import { asFirefox, onlyInChromium } from './firefox'
import { button } from './locators'
import { asPhone, hearComplaints, onlyInBrowsers, onPhone } from './phones'
import { savedState } from './savedState'

interface Fixtures {
  /** A back-end with demo data for this test alone, which also serves the app. Check results in `db` and `outbox`. */
  backend: TestBackend
  /** Opens the app as a demo user who is already logged in and has chosen a place. */
  signIn: (name: Neighbour, path?: string) => Promise<void>
  /** Opens the app as a guest who has already chosen a place. Use `page.goto` for a first visit. */
  visit: (path?: string) => Promise<void>
  /** A browser of somebody else's, which has never seen the app. */
  newBrowser: () => Promise<Page>
  /** Opens the app as another demo user, in a browser of their own that pushes can reach. */
  secondBrowser: (name: Neighbour) => Promise<Page>
  /** What the app has thrown. A test that provokes a crash empties the list, or it fails. */
  crashes: Error[]
}

interface Options {
  /**
   * The tab that `signIn` and `visit` go on to, by its label: `test.use({ tab: 'Marketplace' })`. The app itself starts
   * on Home.
   */
  tab: string
}

/** Runs a test with its own back-end. Fails if the app throws an error. */
export const test = base.extend<
  Fixtures & Options & { openAs: (userData: UserRecord | null, path: string) => Promise<void> }
>({
  tab: ['Home', { option: true }],

  backend: async ({}, use) => {
    const phones = process.env.FLOWS_PHONES
    const app = onPhone() ? phones && `${phones}/${test.info().project.name}` : process.env.FLOWS_APP
    if (!app) throw new Error('The flows need a build of their own. Start them with `npm run e2e`.')
    const backend = await startTestBackend({ app })
    // Phones need whole addresses, also of pictures.
    if (onPhone()) services.uploads = `${backend.address}/uploads/`
    await use(backend)
    await backend.close()
  },

  baseURL: ({ backend }, use) => use(backend.address),

  crashes: async ({}, use) => {
    const crashes: Error[] = []
    await use(crashes)
    if (crashes.length) throw new AggregateError(crashes, crashes.map(({ message }) => message).join('\n'))
  },

  page: ({ page, crashes }, use) => use(watched(page, crashes)),

  openAs: ({ page, tab }, use) =>
    use(async (userData, path) => {
      await openOn(page, userData, path)
      if (path === '/' && tab !== 'Home') await openTab(page, tab)
    }),

  signIn: ({ backend, openAs }, use) => use(async (name, path = '/') => openAs(await backend.userRecordOf(name), path)),

  visit: ({ openAs }, use) => use((path = '/') => openAs(null, path)),

  newBrowser: async ({ browser, crashes }, use) => {
    const contexts: BrowserContext[] = []
    await use(async () => {
      const context = await browser.newContext()
      contexts.push(context)
      return watched(await context.newPage(), crashes)
    })
    for (const context of contexts) await context.close()
  },

  secondBrowser: ({ newBrowser, backend }, use) =>
    use(async (name) => {
      const page = await newBrowser()
      await Promise.all([pushesReach(page), openOn(page, await backend.userRecordOf(name), '/')])
      return page
    }),
})

function watched(page: Page, crashes: Error[]) {
  page.on('pageerror', (error) => crashes.push(error))
  hearComplaints(page, crashes)
  return asPhone(asFirefox(page))
}

export async function openOn(page: Page, userData: UserRecord | null, path: string) {
  // This page has the same origin, but doesn't run the app, which would overwrite the saved state.
  await page.goto('/nothing.txt')
  await page.evaluate(
    (saved) => saved.forEach(({ name, value }) => localStorage.setItem(name, value)),
    savedState(userData),
  )
  await page.goto(path)
  // Its many scripts take a busy machine longer than an `expect` waits, and the samples move down for the demo users.
  if (path.startsWith('/components')) await button(page, 'Ben Okafor').first().waitFor()
}

/** Opens a tab by its label. */
export const openTab = (page: Page, label: string) => page.getByRole('tab', { name: label, exact: true }).click()

/** Presses the visible button with this label. */
export const press = (page: Page, name: string) => button(page, name).click()

/** Chooses from the list of a field that has no value yet, or whose label is given with its value. */
export async function select(page: Page, label: string, choice: string) {
  await press(page, label)
  await page.getByRole('radio', { name: choice, exact: true }).click()
  await expect(page.getByRole('radiogroup')).toBeHidden()
}

/** Waits until pushes reach the person on a page. It is called together with what opens the app there. */
export const pushesReach = (page: Page) =>
  Promise.all([page.waitForResponse('**/updateToken'), page.waitForResponse('**/push/stream?*')])

/** Taps the banner of a push that holds these words. */
export const tapPush = (page: Page, words: string) => page.getByRole('button', { name: words }).click()

/** Opens a screen by its route, above the one that is shown. It saves a flow the way there. */
export async function openRoute(page: Page, ...target: Parameters<typeof RootNavigation.navigate>) {
  await page.waitForFunction(() => 'RootNavigation' in globalThis)
  await page.evaluate((target) => {
    // Nobody gets there without a touch, and before the first one the browser's Back leaves the app.
    dispatchEvent(new KeyboardEvent('keydown'))
    Reflect.get(globalThis, 'RootNavigation').navigate(...target)
  }, target as unknown[])
}

/**
 * The route in front, with what it was given. On a busy machine, the first one may take its time, and one that can't load
 * leaves soon.
 */
export async function routeInFront(page: Page) {
  const found = await page.waitForFunction(() => {
    const navigator = Reflect.get(globalThis, 'navigationRef')
    const route = navigator?.isReady() && navigator.getCurrentRoute()
    return route && { name: route.name, params: route.params }
  })
  return found.jsonValue()
}

/** A slice of the store as the screen in front sees it, such as the draft that a form leaves for its next screen. */
export const sliceOf = <Name extends keyof AppState>(page: Page, name: Name): Promise<AppState[Name]> =>
  page.evaluate((name) => Reflect.get(globalThis, 'stateInFront')()[name], name as string)

/**
 * Keeps the requests to an endpoint from the server until `release` is called, which waits for their answers. With
 * `times: 1`, only the next one is held, and those after it overtake it.
 */
export async function holdRequests(page: Page, path: string, only?: { times: number }) {
  const held: Route[] = []
  let isReleased = false
  await page.route(`**${path}`, (route) => (isReleased ? route.continue() : held.push(route)), only)
  const release = async () => {
    await expect.poll(() => held.length).toBeGreaterThan(0)
    isReleased = true
    for (const route of held) {
      await route.continue()
      await (await route.request().response())?.finished()
    }
  }
  return { count: () => held.length, release }
}

/** The server does what the next request to an endpoint asks, but its answer gets lost. */
export function loseNextAnswer(page: Page, path: string, times = 1) {
  onlyInChromium('answers that get lost')
  return page.route(`**${path}`, (route) => route.fetch().then(() => route.abort()), { times })
}

/** Puts the app into the background, or back. A browser without a window never hides a tab by itself. */
export const setTab = (page: Page, value: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, value)

/** The type of the dialog by which the browser asks when the page is reloaded. It is turned down, so the page stays. */
export async function questionOnReload(page: Page) {
  onlyInBrowsers('a question before a reload')
  const question = page.waitForEvent('dialog')
  page.once('dialog', (dialog) => dialog.dismiss())
  await page.evaluate(() => location.reload())
  return (await question).type()
}

/** The toast that is shown. A form's error stands under its field too, so its text alone finds both. */
export const toast = (page: Page) => page.getByRole('alert')

/**
 * Nobody walks through a phone's screen with the Tab key, and its screen readers reach a button in another. The colours, which
 * take longest to check, are those that the browser shows.
 */
const rulesOfBrowsers = ['scrollable-region-focusable', 'nested-interactive', 'color-contrast']

/** One line for each element that breaks a rule of axe-core: the rule, what it asks for and the element. */
async function violations(page: Page) {
  // The legacy mode saves opening a second page, which only frames of other origins need.
  const axe = new AxeBuilder({ page }).setLegacyMode().options({ resultTypes: ['violations'] })
  if (onPhone()) axe.disableRules(rulesOfBrowsers)
  // What lies under a dialog is out of reach. Only the dialog on top has the role.
  axe.exclude('body:has(> :not(#root) [role=dialog]) > :not(:has([role=dialog]))')
  axe.exclude(':has(:popover-open) > :not(:popover-open, :has(:popover-open))')
  const found = await axe.analyze()
  return found.violations.flatMap(({ id, help, nodes }) =>
    nodes.map(({ html }) => `${id}: ${help}: ${html.replace(/ (class|style)=".*?"/g, '')}`),
  )
}

/**
 * Checks what is shown now, a screen or the dialog over it, for people who use a keyboard or a screen reader. Wait for
 * its content first: an empty screen passes. It looks again while something is still fading in, and a busy machine takes
 * ten seconds for a single look.
 */
export const expectAccessible = (page: Page) => expect.poll(() => violations(page), { timeout: 40_000 }).toEqual([])

export { expect }
