/** What can be done on every screen of `routeExamples`, whatever it shows. */
import type { Page } from '@playwright/test'
import type { TestBackend } from '../../server/testing'
import { expect, openRoute, routeInFront } from '../harness'
import type { Example } from '../routeExamples'

export type Target = Parameters<typeof openRoute> extends [Page, ...infer Target] ? Target : never

/** What somebody writes who is about to be interrupted. */
export const thought = 'Half a thought'

/** What can be written into. A search may begin anew, and days and times have ways of their own. */
const fields =
  ':is(input, textarea, [contenteditable=true]):read-write' +
  ':not([inert] *, [type^=date], [type=time], [aria-label^="Search"], [placeholder^="Search"])'

export function openExample(page: Page, backend: TestBackend, route: string, { reach, ...example }: Example) {
  if (reach) return reach(page, backend)
  const params = typeof example.params === 'function' ? example.params(backend.db) : example.params
  return openRoute(page, ...([route, params] as unknown as Target))
}

export const wayOut = (page: Page) =>
  page
    .getByRole('button', { name: /^(Go )?Back|^(Close|Exit|Skip|Done|Open menu)$/ })
    .or(page.getByRole('tab'))
    .filter({ visible: true })

/** Whether there is nothing to read or see besides toasts and the bars with the ways out, such as header and tabs. */
const isBlank = (page: Page) =>
  wayOut(page).evaluateAll((waysOut) => {
    const barAround = (element: Element): Element => {
      const around = element.parentElement
      // A form has no height of its own, whatever it holds.
      const isBar = around && around.tagName !== 'FORM' && around.clientHeight < innerHeight / 3
      return isBar ? barAround(around) : element
    }
    const bars = waysOut.map(barAround)
    return !Array.from(document.querySelectorAll('#root :is([dir=auto], img, svg, input, textarea)')).some(
      (element) => {
        const isShown = element.clientWidth > 1 && element.checkVisibility({ visibilityProperty: true })
        return isShown && !element.closest('[role=alert]') && !bars.some((bar) => bar.contains(element))
      },
    )
  })

/** Whether something in sight turns or pulses without an end, which says that more is to come. */
const isLoading = (page: Page) =>
  page.evaluate(() =>
    document.getAnimations().some(({ effect }) => {
      const isEndless = effect?.getComputedTiming().iterations === Infinity
      return isEndless && (effect as KeyframeEffect).target?.checkVisibility({ visibilityProperty: true })
    }),
  )

/** Waits until a screen is in front with all that it shows at first. */
export async function expectShown(page: Page, route: string) {
  await expect.poll(async () => (await routeInFront(page)).name, 'another screen is in front').toBe(route)
  await expect.poll(() => isBlank(page), 'it shows nothing but its header').toBe(false)
  await expect.poll(() => isLoading(page), 'it goes on loading').toBe(false)
}

/** What reaches beyond the sides of the screen, other than in rows that scroll sideways. */
export const overflowing = (page: Page) =>
  page.evaluate(() => {
    const scrolls = (element: Element | null): boolean =>
      element !== null &&
      ((/auto|scroll/.test(getComputedStyle(element).overflowX) && element.scrollWidth > element.clientWidth) ||
        scrolls(element.parentElement))
    return Array.from(document.querySelectorAll('button, input, textarea, img, [role], [dir=auto]'))
      .filter((element) => {
        const { left, right, width, height } = element.getBoundingClientRect()
        const isShown = width > 1 && height > 1 && element.checkVisibility({ visibilityProperty: true })
        return isShown && (left < -1 || right > innerWidth + 1) && !scrolls(element)
      })
      .map((element) => element.textContent || element.outerHTML)
      .slice(0, 3)
  })

/** Writes into each field in sight, and gives whether there was any. Those that take no letters get a number. */
export async function writeEverywhere(page: Page) {
  const found = page.locator(fields).filter({ visible: true })
  const textOf = (element: Element) => (element as HTMLInputElement).value ?? element.textContent
  let index = 0
  for (; index < (await found.count()); index++) {
    await found.nth(index).fill(thought)
    if (!(await found.nth(index).evaluate(textOf))) await found.nth(index).fill('12')
  }
  return index > 0
}

/** All that has been entered or chosen, on the screen in front and on those below it. */
export const entered = (page: Page) => enteredIn(page, 'anywhere')

export const enteredInFront = (page: Page) => enteredIn(page, 'in front')

const enteredIn = (page: Page, where: 'anywhere' | 'in front') =>
  page.evaluate(
    ([fields, where]) => {
      const choices = '[role=checkbox], [role=radio], [role=switch], input[type=checkbox]'
      return Array.from(document.querySelectorAll(`${fields}, ${choices}`)).flatMap((element) => {
        if (where === 'in front' && !element.checkVisibility({ visibilityProperty: true })) return []
        const { checked, value = element.textContent } = element as HTMLInputElement
        const name = element.getAttribute('aria-label') ?? element.getAttribute('placeholder')
        return `${name}: ${element.matches(fields) ? value : (element.getAttribute('aria-checked') ?? checked)}`
      })
    },
    [fields, where] as const,
  )
