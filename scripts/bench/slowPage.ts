import { chromium, type Browser } from '@playwright/test'
import { savedState } from '../../e2e/savedState'
import { findChromium } from '../chromium.mjs'

/** Makes this machine about as fast as a mid-range phone. */
const slowdown = 4

export const launchBrowser = () =>
  chromium.launch({ executablePath: findChromium(), chromiumSandbox: process.getuid?.() !== 0 })

/** Opens an empty page with the size and speed of a phone. At `origin`, a place has already been chosen. */
export async function openSlowPage(browser: Browser, origin: string) {
  const storageState = { cookies: [], origins: [{ origin, localStorage: [savedState()] }] }
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, storageState })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return { page, devtools }
}
