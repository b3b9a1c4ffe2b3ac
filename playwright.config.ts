import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

export default defineConfig({
  projects: [
    { name: 'browser', grepInvert: /@(phones|iphones)/ },
    // One phone is set to move little, as some people's are. The flows there take a tenth less time.
    { name: 'android', grepInvert: /@iphones/, use: { contextOptions: { reducedMotion: 'reduce' } } },
    { name: 'ios' },
  ],
  testDir: 'e2e',
  outputDir: process.env.FLOWS_OUTPUT,
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  // Several people may share the machine. What a flow expects still has to show within seconds.
  timeout: 90_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: findChromium(),
      chromiumSandbox: process.getuid?.() !== 0,
      // A flow is over before it pays to optimise its code. React in development asks for the stack at each element, and most
      // code would be read again for its lines.
      args: ['--js-flags=--no-opt --no-maglev --no-enable-lazy-source-positions'],
    },
  },
})
