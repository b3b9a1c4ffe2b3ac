/** `npm run build`: the browser app in `dist`, to be published. No other script reads or writes that folder. */
import { renameSync, rmSync } from 'node:fs'
import { buildApp } from './build/buildApp.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { installDependencies, stop } from './prepare.mjs'

await installDependencies()
const app = await buildApp(createRunFolder()).catch(({ message }) => stop(message))
rmSync('dist', { recursive: true, force: true })
renameSync(app, 'dist')
console.log('The app is in dist.')
