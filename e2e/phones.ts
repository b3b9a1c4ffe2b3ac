/** What is different where the flows drive the phone app. There, the page stands in for its native side: see `phone/`. */
import { test, type Locator, type Page } from '@playwright/test'

/** Measures go the same steps, outside of any flow, and in a browser. */
function project() {
  try {
    return test.info().project.name
  } catch {
    return 'browser'
  }
}

export const onPhone = () => ['android', 'ios'].includes(project())

/** A phone has nothing like it, so the flow ends here. What it has checked until then counts. */
export const onlyInBrowsers = (what: string) => test.skip(onPhone(), `Only browsers have ${what}.`)

/** How many answers get lost before people hear of it. An iPhone asks once more by itself for what changes nothing. */
export const lossesToTell = () => (project() === 'ios' ? 2 : 1)

/** Gives a page the ways of a phone where those of a browser would reach past the app. */
export function asPhone(page: Page) {
  if (!onPhone()) return page
  Object.assign(page.context(), { newPage: () => onlyInBrowsers('a second tab') })
  const type = page.keyboard.press.bind(page.keyboard)
  // Android takes the key for Back, too.
  page.keyboard.press = async (key, options) => void (key === 'Escape' ? await page.goBack() : await type(key, options))
  return Object.assign(page, {
    async goBack() {
      const missing = await page.evaluate<string | undefined>('pressBack()')
      if (missing) onlyInBrowsers(missing)
      return null
    },
    goForward: () => onlyInBrowsers('a way forward'),
  })
}

/**
 * Sets a date, a time or both, written as browsers do. They have a field for that. An iPhone has wheels, and Android asks
 * for the day and for the time in windows of its own.
 */
export async function setTime(field: Locator, when: string) {
  if (!onPhone()) return field.fill(when)
  const page = field.page()
  await field.click()
  if (test.info().project.name === 'android') {
    for (const part of when.split('T')) {
      await page.locator('dialog input').fill(part)
      await page.locator('dialog').getByRole('button', { name: 'OK' }).click()
    }
    return
  }
  const wheels = page.locator('.wheels input')
  await wheels.fill(when)
  await page.getByRole('dialog').filter({ has: wheels }).getByRole('button', { name: 'Done', exact: true }).click()
  await wheels.waitFor({ state: 'hidden' })
}

const noComplaint = new RegExp(
  [
    // What the page itself says of a lost connection. The app's own words are what counts.
    '^Failed to load resource',
    '^WebSocket connection to',
    // Libraries that find a phone set to move little, or a connection closed before it was open.
    '^\\[Reanimated\\] Reduced motion setting is enabled',
    "Firebase App named '[^']*' already deleted",
  ].join('|'),
)

/** Collects what React Native and the native side complain of. */
export function hearComplaints(page: Page, complaints: Error[]) {
  if (!onPhone()) return
  page.on('console', (message) => {
    const text = message.text()
    if (/error|warning/.test(message.type()) && !noComplaint.test(text)) complaints.push(new Error(text))
  })
}
