import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { runCommand, runQuietly, stop } from './prepare.mjs'
import { during } from './progress.mjs'

/** The browsers that flows run in: what their programs and Debian's package are called, and how Playwright gets its own. */
const browsers = {
  Chromium: {
    named: process.env.CHROMIUM,
    // The shell without windows comes first: it is the quickest.
    names: ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'],
    macApp: '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    debian: 'chromium-headless-shell',
    playwright: ['--only-shell', 'chromium'],
  },
  Firefox: {
    named: process.env.FIREFOX,
    names: ['firefox-esr', 'firefox'],
    macApp: '/Applications/Firefox.app/Contents/MacOS/firefox',
    // Without the codecs, which it only recommends, it plays none of the flows' videos.
    debian: 'firefox-esr libavcodec-extra',
  },
  // Its driver, which brings the browser along.
  WebKit: {
    named: process.env.WEBKIT,
    names: ['WebKitWebDriver'],
    macApp: '/usr/bin/safaridriver',
    debian: 'webkit2gtk-driver xvfb xauth',
  },
}

/** The browser named by `CHROMIUM` or `FIREFOX`, or one of this machine. */
export function findBrowser(browser) {
  const { named, names, macApp } = browsers[browser]
  if (named) return named
  const folders = (process.env.PATH ?? '').split(delimiter)
  return [...names.flatMap((name) => folders.map((folder) => join(folder, name))), macApp].find(existsSync)
}

/** Sees to it that there is such a browser: from the system's packages, or else the one that Playwright offers. */
export async function needBrowser(browser) {
  const found = findBrowser(browser)
  if (found && !existsSync(found)) stop(`${browser.toUpperCase()} names ${found}, which does not exist.`)
  if (found) return
  await during(`Installing ${browser}`, () => install(browser))
}

async function install(browser) {
  const { debian, playwright } = browsers[browser]
  const outputs = []
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const command = `apt-get update && apt-get install -y --no-install-recommends ${debian}`
    outputs.push((await runCommand(command, { DEBIAN_FRONTEND: 'noninteractive' })).output)
    if (findBrowser(browser)) return
  }
  if (playwright) {
    const { code, output } = await runQuietly('@playwright/test/cli.js', ['install', ...playwright])
    if (!code) return
    outputs.push(output)
  }
  const variable = browser.toUpperCase()
  stop(`${outputs.join('\n')}\nThe flows need ${browser}. Install it, or name one: ${variable}=/path/to/it`)
}
