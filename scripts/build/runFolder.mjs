import { mkdirSync, readdirSync, rmSync, statSync } from 'node:fs'
import { join, resolve } from 'node:path'

const day = 24 * 60 * 60 * 1000

export function isRunning(pid) {
  try {
    return process.kill(pid, 0)
  } catch (error) {
    return error.code === 'EPERM' // another person's
  }
}

/** Removes what has lain in a folder untouched for a day, unless it is still needed. */
export function removeOld(folder, isNeeded = (_name) => false) {
  for (const name of readdirSync(folder)) {
    const touched = statSync(join(folder, name), { throwIfNoEntry: false })?.mtimeMs ?? Infinity
    if (Date.now() - touched > day && !isNeeded(name)) rmSync(join(folder, name), { recursive: true, force: true })
  }
}

/**
 * A folder for this process alone, so that several people can work in one checkout. It goes when the process ends well.
 * After a failure it stays for a day, with the pictures and traces in it.
 */
export function createRunFolder(runs = '.local/runs') {
  const folder = resolve(runs, `${new Date().toISOString().slice(0, 19).replaceAll(':', '.')}-${process.pid}`)
  mkdirSync(folder, { recursive: true })
  removeOld(runs, (name) => isRunning(Number(name.split('-').at(-1))))
  process.once('exit', (code) => code || rmSync(folder, { recursive: true, force: true }))
  return folder
}
