/**
 * `npm run e2e -- NAME`: the flows whose files or titles hold the name, or all of them. `npm run firefox -- NAME` runs them in
 * Firefox, and `npm run phones -- NAME` on Android's and iOS's code. `npm run webkit` has one way through the app.
 */
import { places, prepareFlows } from './build/prepareFlows.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { needBrowser } from './browsers.mjs'
import { installDependencies, run, stop } from './prepare.mjs'

const [where, ...chosen] = process.argv.slice(2)

await installDependencies()
await needBrowser({ firefox: 'Firefox', webkit: 'WebKit' }[where] ?? 'Chromium')
const flows = await prepareFlows(createRunFolder(), where).catch(({ message }) => stop(message))
const projects = places[where].map((name) => `--project=${name}`)
process.exitCode = await run('@playwright/test/cli.js', ['test', ...projects, ...chosen], {
  env: { ...process.env, ...flows },
})
