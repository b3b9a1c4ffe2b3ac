import { cpSync, existsSync, readdirSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'

const hour = 60 * 60 * 1000

/** Puts a built app in the place of the earlier ones, from where people get it. */
export function publish(app, folder) {
  if (existsSync(join(folder, 'index.html'))) keepEarlier(app, folder)
  rmSync(folder, { recursive: true, force: true })
  cpSync(app, folder, { recursive: true, preserveTimestamps: true })
}

/**
 * Whoever has the app open needs the scripts of the release that they began with, or what they are writing is lost. The one
 * that was current a month ago stays, and all since.
 */
function keepEarlier(app, folder) {
  const timeOf = (file) => statSync(file).mtimeMs
  const times = readdirSync(folder, { recursive: true }).map((name) => timeOf(join(folder, name)))
  const oldest = Math.max(...times.filter((time) => time < Date.now() - 30 * 24 * hour))
  // The files of one release differ by some minutes.
  const filter = (file) => timeOf(file) > oldest - hour
  cpSync(folder, app, { recursive: true, force: false, preserveTimestamps: true, filter })
}
