/** What is different where the flows drive Firefox. */
import { test, type Locator, type Page } from '@playwright/test'

const inFirefox = () => test.info().project.name === 'firefox'

/** The driver of Firefox has nothing like it, so the flow ends here. What it has checked until then counts. */
export const onlyInChromium = (what: string) => test.skip(inFirefox(), `Only Chromium's driver has ${what}.`)

let isTyping = false

/**
 * That driver fills a field as a script of the page would, which React takes no notice of. Here the text comes from outside, as
 * it does from keys, the clipboard and password managers.
 */
function typeText(page: Page) {
  if (isTyping) return
  isTyping = true
  const locators: Locator = Object.getPrototypeOf(page.locator('html'))
  const { fill } = locators
  locators.fill = async function (text, options) {
    const isPicked = /date|time|color|range/.test((await this.getAttribute('type', options)) ?? '')
    if (isPicked) return fill.call(this, text, options)
    // A dialog that is still fading would take the focus back before the text comes.
    await this.click({ ...options, trial: true })
    await fill.call(this, '', options)
    await this.page().keyboard.insertText(text)
  }
}

/**
 * Presses the browser's own Back button. It skips what a page has added to the history before somebody touched it, which
 * Playwright's `goBack` doesn't. The window of the browser is reached by what Playwright keeps to itself.
 */
async function pressBack(page: Page) {
  const inner = (part: unknown) => Reflect.get(page, '_connection').toImpl(part)
  const { sessionId } = inner(page).delegate._session
  const driver = inner(page.context().browser())._browserSession
  const { contexts } = await driver.send('browsingContext.getTree', { 'moz:scope': 'chrome' })
  const expression = `(async () => {
    const { NavigableManager } = ChromeUtils.importESModule('chrome://remote/content/shared/NavigableManager.sys.mjs')
    const { topChromeWindow, sessionHistory } = NavigableManager.getBrowsingContextById('${sessionId}')
    const { index } = sessionHistory
    topChromeWindow.BrowserCommands.back()
    for (let wait = 0; wait < 50 && sessionHistory.index === index; wait++)
      await new Promise((resolve) => topChromeWindow.setTimeout(resolve, 10))
  })()`
  await driver.send('script.evaluate', { expression, awaitPromise: true, target: { context: contexts[0].context } })
  return null
}

/** Gives a page in Firefox what its driver leaves out, or ends the flow there. */
export function asFirefox(page: Page) {
  if (!inFirefox()) return page
  typeText(page)
  page.goBack = () => pressBack(page)
  page.keyboard.insertText = (text) =>
    page.evaluate((text) => void document.execCommand('insertText', false, text), text)
  page.touchscreen.tap = async () => onlyInChromium('a finger')
  const context = page.context()
  const grant = context.grantPermissions.bind(context)
  Object.assign(context, {
    newCDPSession: () => onlyInChromium('Chrome DevTools'),
    // All pages may use the clipboard there: see `playwright.config.ts`.
    grantPermissions: (names: string[], options?: { origin?: string }) =>
      grant(
        names.filter((name) => !name.startsWith('clipboard')),
        options,
      ),
  })
  return page
}
