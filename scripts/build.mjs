/** `npm run build`: the browser app in `dist`, to be published. No other script reads or writes that folder. */
import { cpSync, existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { buildApp } from './build/buildApp.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { installDependencies, stop } from './prepare.mjs'

await installDependencies()
const app = await buildApp(createRunFolder()).catch(({ message }) => stop(message))
if (existsSync('dist/index.html')) keepEarlier(app)
rmSync('dist', { recursive: true, force: true })
renameSync(app, 'dist')
console.log('The app is in dist.')

/**
 * Whoever has the app open needs the scripts of the release that they began with, or what they are writing is lost. The one
 * that was current a month ago stays, and all since.
 */
function keepEarlier(app) {
  const hour = 60 * 60 * 1000
  const timeOf = (file) => statSync(file).mtimeMs
  const times = readdirSync('dist', { recursive: true }).map((name) => timeOf(join('dist', name)))
  const oldest = Math.max(...times.filter((time) => time < Date.now() - 30 * 24 * hour))
  // The files of one release differ by some minutes.
  const filter = (file) => timeOf(file) > oldest - hour
  cpSync('dist', app, { recursive: true, force: false, preserveTimestamps: true, filter })
}
