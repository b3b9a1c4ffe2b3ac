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
export function typeInFirefox(page: Page) {
  if (!inFirefox() || isTyping) return
  isTyping = true
  const locators: Locator = Object.getPrototypeOf(page.locator('html'))
  const { fill } = locators
  locators.fill = async function (text, options) {
    const isPicked = /date|time|color|range/.test((await this.getAttribute('type', options)) ?? '')
    await fill.call(this, isPicked ? text : '', options)
    if (!isPicked) await this.evaluate((_field, text) => document.execCommand('insertText', false, text), text)
  }
}
