/** `npm run e2e -- NAME`: the flows whose files or titles hold the name, or all of them. */
import { prepareFlows } from './build/buildApp.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { needChromium } from './chromium.mjs'
import { installDependencies, run, stop } from './prepare.mjs'

await installDependencies()
await needChromium()
const flows = await prepareFlows(createRunFolder()).catch(({ message }) => stop(message))
process.exitCode = await run('npx', ['playwright', 'test', ...process.argv.slice(2)], {
  env: { ...process.env, ...flows },
})
