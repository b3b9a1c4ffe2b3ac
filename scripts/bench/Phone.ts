import type { Browser, CDPSession, Page } from '@playwright/test'
import type { UserRecord } from '@/core/types'
import { savedState } from '../../e2e/savedState'

/** Makes this machine about as fast as a mid-range phone. */
const slowdown = 4

/** 9 Mbit/s down, 1.5 up, and 170 ms until a request is answered. */
const line4G = { offline: false, latency: 170, downloadThroughput: 9e6 / 8, uploadThroughput: 1.5e6 / 8 }

export interface PhoneOptions {
  /** Without it, the server is as near as this machine. */
  line?: '4G'
  /** Who holds it; by default a guest who has chosen a place. A stranger has never been here. */
  person?: UserRecord | 'stranger'
}

declare global {
  interface Window {
    /** The time of the first frame that shows an element. */
    whenShown(selector: string): Promise<number>
    opened: Promise<number>
  }
}

/** Runs in the page. An element counts once it can be seen, and a picture once it has arrived too. */
function installWatch() {
  const isShown = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    (!(element instanceof HTMLImageElement) || (element.complete && element.naturalWidth > 0))

  window.whenShown = (selector) =>
    new Promise((resolve, reject) => {
      const checkFrame = () =>
        Array.from(document.querySelectorAll(selector)).some(isShown)
          ? resolve(performance.now())
          : requestAnimationFrame(checkFrame)
      // Asking for frames before the element exists would take time from the app.
      const checkChange = () => {
        if (!document.querySelector(selector)) return
        observer.disconnect()
        requestAnimationFrame(checkFrame)
      }
      const observer = new MutationObserver(checkChange)
      observer.observe(document, { childList: true, subtree: true, attributes: true })
      checkChange()
      setTimeout(() => reject(new Error(`${selector} was never shown.`)), 60_000)
    })
}

/** A page with the size and speed of a phone. Times are taken inside it, so that they hold nothing of this script's. */
export class Phone {
  private constructor(
    readonly page: Page,
    readonly devtools: CDPSession,
  ) {}

  static async start(browser: Browser, origin: string, { line, person }: PhoneOptions) {
    const origins = person === 'stranger' ? [] : [{ origin, localStorage: savedState(person) }]
    const context = await browser.newContext({
      baseURL: origin,
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      storageState: { cookies: [], origins },
    })
    const page = await context.newPage()
    // The compiler of these scripts inserts calls to this function into the functions that run in the page.
    await page.addInitScript('globalThis.__name = (inner) => inner')
    await page.addInitScript(installWatch)
    const devtools = await context.newCDPSession(page)
    const phone = new Phone(page, devtools)
    await phone.slowDown(slowdown)
    if (line) {
      await devtools.send('Network.enable')
      await devtools.send('Network.emulateNetworkConditions', line4G)
    }
    return phone
  }

  private slowDown = (rate: number) => this.devtools.send('Emulation.setCPUThrottlingRate', { rate })

  /** Does something at this machine's own speed. */
  async atFullSpeed<Result>(act: () => Promise<Result>) {
    await this.slowDown(1)
    return act().finally(() => this.slowDown(slowdown))
  }

  /** Opens an address. Gives the time until `content` shows. */
  async show(path: string, content: string) {
    await this.page.addInitScript((selector) => void (window.opened = window.whenShown(selector)), content)
    await this.page.goto(path, { waitUntil: 'commit' })
    return this.page.evaluate(() => window.opened)
  }

  /** Gives how often a function is called while this is done: about the same on any machine. No number if none was. */
  async countCalls(act: () => Promise<unknown>) {
    await this.devtools.send('Profiler.enable')
    await this.devtools.send('Profiler.startPreciseCoverage', { callCount: true, detailed: false })
    await act()
    const { result } = await this.devtools.send('Profiler.takePreciseCoverage')
    const scripts = result.filter(({ url }) => url.endsWith('.js'))
    const counts = scripts.flatMap(({ functions }) => functions).flatMap(({ ranges }) => ranges)
    return counts.reduce((sum, { count }) => sum + count, 0) || NaN
  }

  /** Opens an address. Gives the time until `content` shows, and the size of all that was asked for by then. */
  async open(path: string, content: string) {
    const ms = await this.show(path, content)
    await this.page.waitForTimeout(500) // for what is still on its way
    const bytes = await this.page.evaluate((end) => {
      const requests = ['navigation', 'resource'].flatMap((type) => performance.getEntriesByType(type))
      const early = requests.filter(({ startTime }) => startTime < end) as PerformanceResourceTiming[]
      return early.reduce((sum, { transferSize }) => sum + transferSize, 0)
    }, ms)
    return { ms, KB: bytes / 1000 }
  }

  /** Taps the first `control`. Gives the time until `content` shows. */
  async tap(control: string, content: string) {
    const ms = await this.page
      .locator(control)
      .first()
      .evaluate(async (element: HTMLElement, selector) => {
        const start = performance.now()
        element.click()
        return (await window.whenShown(selector)) - start
      }, content)
    return { ms }
  }
}
