import { chromium, type Browser } from '@playwright/test'
import type { BackendOptions } from '../../server/backend'
import { startTestBackend, type TestBackend } from '../../server/testing'
import { buildApp } from '../build/buildApp.mjs'
import { findBrowser, needBrowser } from '../browsers.mjs'
import { buildBareList } from './buildBareList'
import { Phone, type PhoneOptions } from './Phone'

/** What a measure works with. Nothing is built or launched until one asks for it, and all is closed at the end. */
export class Bench {
  private app?: Promise<string>
  private browser?: Promise<Browser>
  private backends: TestBackend[] = []

  /** @param folder For whatever this run writes. */
  constructor(readonly folder: string) {}

  /** A new back-end with the demo data, for measures on the server alone. */
  async backend(options?: BackendOptions) {
    const backend = await startTestBackend(options)
    this.backends.push(backend)
    return backend
  }

  /** A new back-end that also serves the app, as `npm start` builds it. */
  async site(options?: BackendOptions) {
    return this.backend({ ...options, app: await (this.app ??= buildApp(this.folder)) })
  }

  /** A back-end that serves a list of empty cells in the app's place. */
  async bareList() {
    return this.backend({ app: await buildBareList(this.folder, await (this.app ??= buildApp(this.folder))) })
  }

  /** Takes a sample on a new phone, whose cache is empty. */
  async onPhone<Sample>(site: TestBackend, options: PhoneOptions, take: (phone: Phone) => Promise<Sample>) {
    this.browser ??= needBrowser('Chromium').then(() =>
      chromium.launch({ executablePath: findBrowser('Chromium'), chromiumSandbox: process.getuid?.() !== 0 }),
    )
    const phone = await Phone.start(await this.browser, site.address, options)
    return take(phone).finally(() => phone.page.context().close())
  }

  async close() {
    await (await this.browser)?.close()
    await Promise.all(this.backends.map((backend) => backend.discard()))
  }
}
