import { cpSync, existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'

const hour = 60 * 60 * 1000

/** Whether a folder holds something else than a published app. */
function isTaken(folder) {
  if (!existsSync(folder) || !readdirSync(folder).length) return false
  const page = join(folder, 'index.html')
  return !existsSync(page) || !readFileSync(page, 'utf8').includes('<title>Vicinora</title>')
}

/**
 * Puts a built app in the place of the earlier ones, from where people get it. Gives that place: `folder`, or one beside it
 * where somebody has things of their own in there.
 */
export function publish(app, folder) {
  if (isTaken(folder)) return publish(app, `${folder}-vicinora`)
  if (existsSync(folder)) removeOutdated(folder)
  // Its page tells whose folder this is, even if the rest never gets there.
  cpSync(join(app, 'index.html'), join(folder, 'index.html'))
  cpSync(app, folder, { recursive: true, preserveTimestamps: true })
  return folder
}

/**
 * Whoever has the app open needs the scripts of the release that they began with, or what they are writing is lost. The one
 * that was current a month ago stays, and all since.
 */
function removeOutdated(folder) {
  const files = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => join(parentPath, name))
    .map((file) => ({ file, time: statSync(file).mtimeMs }))
  const oldest = Math.max(...files.map(({ time }) => time).filter((time) => time < Date.now() - 30 * 24 * hour))
  // The files of one release differ by some minutes.
  for (const { file, time } of files) if (time <= oldest - hour) rmSync(file)
}
