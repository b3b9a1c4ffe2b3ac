/** `npm run build`: the browser app in `dist`, to be published. No other script reads or writes that folder. */
import { buildApp } from './build/buildApp.mjs'
import { publish } from './build/publish.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { installDependencies, stop } from './prepare.mjs'

await installDependencies()
const app = await buildApp(createRunFolder()).catch(({ message }) => stop(message))
console.log(`The app is in ${publish(app, 'dist')}.`)
