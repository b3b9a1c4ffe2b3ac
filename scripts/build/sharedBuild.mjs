import { createHash } from 'node:crypto'
import { cpSync, existsSync, mkdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs'
import { join } from 'node:path'
import { removeOld } from './runFolder.mjs'

/** The same for the same contents. */
function hashOf(files, settings) {
  const hash = createHash('sha256').update(JSON.stringify(settings))
  for (const file of files) hash.update(file).update(existsSync(file) ? readFileSync(file) : '')
  return hash.digest('hex').slice(0, 20)
}

/** Differs after any write, also after one that was undone. */
const stampOf = (files) => files.map((file) => [file, statSync(file, { throwIfNoEntry: false })?.ctimeMs]).join()

/**
 * Fills `target` with a build: a copy of an earlier one of the same sources and settings, or else a new one, which is
 * kept for the next run. Nobody works in the kept builds, so they can go at any time.
 */
export async function sharedBuild({ target, listSources, settings, build, builds = '.local/builds' }) {
  const sources = listSources()
  const stamp = stampOf(sources)
  const kept = join(builds, hashOf(sources, settings))
  mkdirSync(builds, { recursive: true })
  if (existsSync(kept)) {
    utimesSync(kept, new Date(), new Date())
    return cpSync(kept, target, { recursive: true })
  }

  await build(target)
  // Of a file that changed meanwhile, the bundler may have read either state: such a build serves this run only.
  if (stampOf(listSources()) !== stamp) return
  removeOld(builds)
  const copy = `${target}.copy`
  cpSync(target, copy, { recursive: true })
  try {
    renameSync(copy, kept) // in one step, so that nobody finds half a build
  } catch (error) {
    if (!existsSync(kept)) throw error
    rmSync(copy, { recursive: true }) // another run was quicker
  }
}
