import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { runCommand, runQuietly, stop } from './prepare.mjs'
import { during } from './progress.mjs'

// The shell without windows comes first: it is the quickest.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const macApp = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'

/** The browser named by `CHROMIUM`, or one of this machine. Without one, Playwright looks for its own. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return [...names.flatMap((name) => folders.map((folder) => join(folder, name))), macApp].find(existsSync)
}

/** Sees to it that there is a Chromium: from the system's packages, or else the one that Playwright offers. */
export async function needChromium() {
  const found = findChromium()
  if (found && !existsSync(found)) stop(`CHROMIUM names ${found}, which does not exist.`)
  if (found) return
  await during('Installing Chromium', installChromium)
}

async function installChromium() {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const install = 'apt-get update && apt-get install -y --no-install-recommends chromium-headless-shell'
    await runCommand(install, { DEBIAN_FRONTEND: 'noninteractive' })
    if (findChromium()) return
  }
  const { code, output } = await runQuietly('@playwright/test/cli.js', ['install', '--only-shell', 'chromium'])
  if (code) stop(`${output}\nThe flows need Chromium. Install it, or name one: CHROMIUM=/path/to/chromium npm test`)
}
