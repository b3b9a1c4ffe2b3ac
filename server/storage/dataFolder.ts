import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { CannotStart } from './cannotStart'

/** Long enough for a back-end that was just told to end. */
const patience = 2000

const isBusy = (error: unknown) => error instanceof Error && error.message.includes('database is locked')

/**
 * Takes a neighbourhood's folder for this process alone. Two back-ends on one database would miss each other's pushes
 * and chat messages, and one could change the tables under the other.
 */
export function claimDataFolder(folder: string) {
  mkdirSync(folder, { recursive: true })
  const note = join(folder, 'neighbourhood.address')
  // The system holds SQLite's locks, and frees them however a process ends: a killed one leaves nothing to clear away.
  const lock = new DatabaseSync(join(folder, 'neighbourhood.lock'))
  try {
    lock.exec(`PRAGMA busy_timeout = ${patience}; PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE`)
  } catch (error) {
    lock.close()
    if (!isBusy(error)) throw error
    const state = existsSync(note) ? `running at ${readFileSync(note, 'utf8')}` : 'starting'
    throw new CannotStart(
      `Vicinora is already ${state} with the neighbourhood in ${folder}.\n` +
        'Use that one or end it, or give this one a neighbourhood of its own: npm start -- --data .local/second',
    )
  }
  rmSync(note, { force: true })
  return {
    database: join(folder, 'neighbourhood.db'),
    uploads: join(folder, 'uploads'),
    /** Tells whoever finds the folder taken where to look. */
    announce: (address: string) => writeFileSync(note, address),
    release: () => lock.close(),
  }
}
