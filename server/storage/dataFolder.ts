import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { CannotStart } from './cannotStart'

/** Long enough for a back-end that was just told to end. */
const patience = 2000

const isBusy = (error: unknown) => error instanceof Error && error.message.includes('database is locked')

/** The note with the address of whoever has the folder. Its earlier name is one that people give to files of their own, too. */
const noteNames = ['neighbourhood.address', 'address.txt']

function addressIn(note: string) {
  try {
    return /^http:\/\/localhost:\d+$/.exec(readFileSync(note, 'utf8'))?.[0]
  } catch {
    return undefined // There is none.
  }
}

/**
 * Takes a neighbourhood's folder for this process alone. Two back-ends on one database would miss each other's pushes
 * and chat messages, and one could change the tables under the other.
 */
export function claimDataFolder(folder: string) {
  mkdirSync(folder, { recursive: true })
  const notes = noteNames.map((name) => join(folder, name))
  // The system holds SQLite's locks, and frees them however a process ends: a killed one leaves nothing to clear away.
  const lock = new DatabaseSync(join(folder, 'neighbourhood.lock'))
  try {
    lock.exec(`PRAGMA busy_timeout = ${patience}; PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE`)
  } catch (error) {
    lock.close()
    if (!isBusy(error)) throw error
    const address = notes.map(addressIn).find(Boolean)
    const state = address ? `running at ${address}` : 'starting'
    throw new CannotStart(
      `Vicinora is already ${state} with the neighbourhood in ${folder}.\n` +
        'Use that one or end it, or give this one a neighbourhood of its own: npm start -- --data .local/second',
    )
  }
  for (const note of notes) if (addressIn(note)) rmSync(note)
  return {
    database: join(folder, 'neighbourhood.db'),
    uploads: join(folder, 'uploads'),
    /** Tells whoever finds the folder taken where to look. */
    announce: (address: string) => writeFileSync(notes[0]!, address),
    release: () => lock.close(),
  }
}
