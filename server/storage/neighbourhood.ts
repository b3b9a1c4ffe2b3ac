import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, renameSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { openDatabase, type Database } from './database'
import { featureFiles, loadFeatureModules } from './modules'

/** What a seed file exports: `order` says who comes first, as people come before their listings. */
interface Seed {
  order: number
  seed(db: Database, options: { cheapPasswords: boolean }): void | Promise<void>
}

/** The pictures that the demo people use; they are served like uploads. */
export const photoFolder = join(import.meta.dirname, '../photos')

async function loadSeeds() {
  const modules = await loadFeatureModules<Partial<Seed>>()
  return modules.filter((module): module is Seed => module.seed !== undefined).sort((a, b) => a.order - b.order)
}

/** Changes whenever the tables or the demo neighbourhood do. */
function versionOf(schema: string) {
  const hash = createHash('sha256').update(schema)
  for (const file of featureFiles().filter((name) => /demo\w+\.ts$/.test(name))) hash.update(readFileSync(file))
  return hash.digest().readInt32BE() & 0x7fffffff
}

/** The version of a neighbourhood that was not filled to its end. */
const unfinished = 1

interface Options {
  seed: boolean
  cheapPasswords: boolean
}

/** Moves a database away with all its parts, as another run may still be using it. */
function putAside(file: string) {
  for (const part of ['', '-wal', '-shm']) {
    if (existsSync(file + part)) renameSync(file + part, `${file}.old${part}`)
  }
  console.log(`The demo neighbourhood has changed, so a new one begins. The old one is kept in ${file}.old`)
}

/** Opens the database. One that an older version of this program made is put aside, and a new one begins. */
export async function openNeighbourhood(file: string, schema: string, { seed, cheapPasswords }: Options) {
  const version = versionOf(schema)
  if (file !== ':memory:') mkdirSync(dirname(file), { recursive: true })
  let db = openDatabase(file)
  const found = db.get<{ user_version: number }>('PRAGMA user_version')?.user_version
  if (found === version) return db
  if (found) {
    db.close()
    putAside(file)
    db = openDatabase(file)
  }
  db.exec(`PRAGMA user_version = ${unfinished}`)
  db.exec(schema)
  if (seed) for (const step of await loadSeeds()) await step.seed(db, { cheapPasswords })
  db.exec(`PRAGMA user_version = ${version}`)
  return db
}
