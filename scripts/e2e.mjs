/** `npm run e2e -- NAME`: the flows whose files or titles hold the name, or all of them. */
import { needChromium } from './chromium.mjs'
import { exportApp, installDependencies, run, stop } from './prepare.mjs'

await installDependencies()
await needChromium()
await exportApp().catch((error) => stop(`${error.message}\nThe app could not be built.`))
process.exitCode = await run('npx', ['playwright', 'test', ...process.argv.slice(2)])
