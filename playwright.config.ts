import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { findBrowser } from './scripts/browsers.mjs'

export default defineConfig({
  projects: [
    { name: 'browser', grepInvert: /@(phones|iphones)/ },
    {
      name: 'firefox',
      grepInvert: /@(phones|iphones)/,
      use: {
        browserName: 'firefox',
        channel: 'moz-firefox',
        hasTouch: false,
        isMobile: false,
        launchOptions: {
          executablePath: findBrowser('Firefox'),
          // For the browser's own Back button.
          args: ['--remote-allow-system-access'],
          firefoxUserPrefs: {
            // Its driver leaves out the question before a reload, and can't allow a page to read the clipboard.
            'dom.disable_beforeunload': false,
            'dom.events.testing.asyncClipboard': true,
            // It waits for the load of pages that come out of this cache, which have none.
            'browser.sessionhistory.max_total_viewers': 0,
          },
        },
      },
    },
    // One phone is set to move little, as some people's are. The flows there take a tenth less time.
    { name: 'android', grepInvert: /@iphones/, use: { contextOptions: { reducedMotion: 'reduce' } } },
    { name: 'ios' },
    { name: 'webkit', testMatch: 'webkit.ts' },
  ],
  testDir: 'e2e',
  outputDir: process.env.FLOWS_OUTPUT,
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: Math.max(1, availableParallelism() - 1),
  // Several people may share the machine: a flow can miss a short message, and tries once more.
  retries: 1,
  timeout: 90_000,
  expect: { timeout: 10_000 },
  reporter: './e2e/reporter.ts',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    screenshot: 'only-on-failure',
    // Of each flow, it would take a third of the time.
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: findBrowser('Chromium'),
      chromiumSandbox: process.getuid?.() !== 0,
      // Many flows share the processors, and each is over before it pays to optimise its code or to read it on a second thread.
      // React in development asks for the stack at each element, and most code would be read again for its lines.
      args: [
        '--js-flags=--no-opt --no-maglev --no-script-streaming --no-enable-lazy-source-positions',
        '--in-process-gpu',
      ],
    },
  },
})
