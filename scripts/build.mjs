/** `npm run build`: the browser app in `dist`, to be published. No other script reads or writes that folder. */
import { cpSync, existsSync, renameSync, rmSync, statSync } from 'node:fs'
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
 * Whoever has the app open needs the scripts of the release that they began with, or what they are writing is lost. Those of
 * the last release stay, and of any other that came within a month before it.
 */
function keepEarlier(app) {
  const oldest = statSync('dist/index.html').mtimeMs - 30 * 24 * 60 * 60 * 1000
  const filter = (file) => statSync(file).mtimeMs > oldest
  cpSync('dist', app, { recursive: true, force: false, preserveTimestamps: true, filter })
}
