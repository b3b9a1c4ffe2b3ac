/*
 * Starts the back-end's database over and over in a temporary folder and compares what each start
 * leaves behind. `start` opens the file with a small plan of tables and seeds, reads the pets'
 * names and closes it; `byHand` changes the file between two starts, as people's use would. One
 * start hands its state to the next through that file, so the order of calls within a test
 * matters. The tests on the first published version unpack a stored database and run whole test
 * back-ends on it.
 */
import { copyFileSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gunzipSync } from 'node:zlib'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authApi } from '@/core/api/endpoints'
import { startTestBackend } from '../testing'
import { openDatabase, type Database } from './database'
import { openNeighbourhood, type Plan } from './neighbourhood'
import { putFileAside } from './putAside'
import type { Seed } from './seed'
import type { Tables } from './tables'

let folder: string
let file: string

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'vicinora-update-'))
  file = join(folder, 'neighbourhood.db')
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => {
  vi.restoreAllMocks()
  rmSync(folder, { recursive: true })
})

/**
 * Closes the database even if `work` throws, so that the next start finds the file free. `work`
 * has to finish before it returns: a promise would meet a closed database.
 */
function within<Result>(db: Database, work: (db: Database) => Result) {
  try {
    return work(db)
  } finally {
    db.close()
  }
}

/**
 * Without ORDER BY the names still come sorted, because SQLite reads them from the primary key's
 * index: Cy stands before Mine although it was added later.
 */
const namesIn = (db: Database) => db.all<{ name: string }>('SELECT name FROM pet').map(({ name }) => name)

/** One start of the back-end; gives the names of the pets that it finds. */
const start = (plan: Partial<Plan> = {}) => within(openNeighbourhood(file, { tables: [], seeds: [], ...plan }), namesIn)
const byHand = (sql: string) => within(openDatabase(file), (db) => db.exec(sql))

/**
 * The blank inside the quoted default matters to the test of edited steps, which removes it.
 */
const first = `CREATE TABLE pet (name TEXT PRIMARY KEY, sound TEXT DEFAULT 'a b')`
/**
 * Numbers the steps by their position: `pets(a, b)` gives `{ 1: a, 2: b }`. One more argument is a
 * new step, a changed one is an edit.
 */
const pets = (...steps: string[]): Tables[] => [
  { name: 'pets', steps: Object.fromEntries(steps.map((sql, index) => [index + 1, sql])) },
]
/**
 * The seed's name is also the row's primary key, so a pet of that name made by hand bars its way.
 */
const pet = (name: string, ...after: Seed[]): Seed => ({ name, after, plant: (db) => void db.insert('pet', { name }) })

const failing = (seed: Seed): Seed => ({
  ...seed,
  // Plants first and throws afterwards, so there is a written row that has to be taken back.
  plant(db, options) {
    seed.plant(db, options)
    throw new Error('The power is gone.')
  },
})

test('an update runs the new steps and seeds only, and keeps what people made, changed and deleted', () => {
  start({ tables: pets(first), seeds: [pet('Ada'), pet('Bo')] })
  byHand(`INSERT INTO pet (name) VALUES ('Mine'); DELETE FROM pet WHERE name = 'Bo'`)
  const update = {
    tables: pets(first, `UPDATE pet SET name = name || '!'`),
    seeds: [pet('Ada'), pet('Bo'), pet('Cy')],
  }
  // Step 2 marks Ada and Mine; Cy is planted after it and stays unmarked. Bo is noted as planted,
  // so he stays deleted.
  expect(start(update)).toEqual(['Ada!', 'Cy', 'Mine!'])
  // A step that ran twice would show here as "Ada!!".
  expect(start(update)).toEqual(['Ada!', 'Cy', 'Mine!'])
})

test('steps and seeds come after what they need, however they are listed', () => {
  const tables = pets(first)
  const ages: Tables = { name: 'ages', after: tables, steps: { 1: 'ALTER TABLE pet ADD age INTEGER' } }
  const ada = pet('Ada')
  // Run in the listed order, this would find no row to rename, and the result would be Ada.
  const renamed: Seed = { name: 'renamed', after: [ada], plant: (db) => void db.run(`UPDATE pet SET name = 'Eve'`) }
  expect(start({ tables: [ages, ...tables], seeds: [renamed, ada] })).toEqual(['Eve'])
})

// Each call of `pet('Ada')` makes another seed, which is why the name clashes; one and the same
// object listed twice would pass.
test.each<[string, Partial<Plan>]>([
  ['"Ada" is used twice', { seeds: [pet('Ada'), pet('Ada')] }],
  ['"Ada" is needed, but no feature lists it', { seeds: [pet('Bo', pet('Ada'))] }],
  ['"pets" lack step 2', { tables: [{ name: 'pets', steps: { 1: first, 3: first } }] }],
])('a mistake in the plan is named: %s', (message, plan) => {
  expect(() => start({ tables: pets(first), ...plan })).toThrow(message)
})

test('a step or seed that breaks off leaves nothing, and the next start goes on from there', () => {
  const ada = pet('Ada')
  // Ada is committed in a transaction of her own before Bo fails. In a new database a failing seed
  // stops the start instead of being left out.
  expect(() => start({ tables: pets(first), seeds: [ada, failing(pet('Bo'))] })).toThrow('"Bo" failed')
  const second = 'CREATE TABLE toy (name TEXT)'
  expect(() => start({ tables: pets(first, `${second}; DELETE FROM pet; nonsense`) })).toThrow('"pets 2" failed')
  // Had the broken step left anything, `toy` would exist already or Ada would be gone. It wasn't
  // noted either, so its new wording doesn't count as an edit.
  expect(start({ tables: pets(first, second), seeds: [ada, pet('Bo')] })).toEqual(['Ada', 'Bo'])
})

test('a new seed that clashes with what people made waits, with those that need it, and locks nobody out', () => {
  start({ tables: pets(first) })
  byHand(`INSERT INTO pet (name) VALUES ('Ada')`)
  const ada = pet('Ada')
  // Bo has to refer to the very object that is listed, since `inOrder` compares seeds by identity.
  const update = { tables: pets(first), seeds: [ada, pet('Bo', ada), pet('Cy')] }
  expect(start(update)).toEqual(['Ada', 'Cy'])
  // Only Ada's clash is reported; Bo is skipped silently, because the seed he needs isn't planted.
  expect(console.warn).toHaveBeenCalledOnce()
  byHand(`DELETE FROM pet WHERE name = 'Ada'`)
  // The note of a seed is rolled back together with its failed planting, so Ada is tried again
  // now, and Bo after her.
  expect(start(update)).toEqual(['Ada', 'Bo', 'Cy'])
})

test('a step can build a table anew without losing the rows that refer to it, but can’t orphan them', () => {
  const toys = `
    CREATE TABLE toy (pet TEXT REFERENCES pet (name) ON DELETE CASCADE);
    INSERT INTO pet (name) VALUES ('Ada');
    INSERT INTO toy VALUES ('Ada')`
  const anew = `
    CREATE TABLE new_pet (name TEXT PRIMARY KEY);
    INSERT INTO new_pet SELECT name FROM pet;
    DROP TABLE pet;
    ALTER TABLE new_pet RENAME TO pet`
  // A working cascade would delete the toy along with its pet and leave no orphan, so this failure
  // shows that cascades are off while steps run.
  expect(() => start({ tables: pets(first, toys, 'DELETE FROM pet') })).toThrow('"pets 3" failed')
  within(openNeighbourhood(file, { tables: pets(first, toys, anew), seeds: [] }), (db) => {
    expect(db.all('SELECT * FROM toy')).toHaveLength(1)
    // The cascade works again on the opened database, and the toy's reference leads to the rebuilt
    // table.
    db.run('DELETE FROM pet')
    expect(db.all('SELECT * FROM toy')).toHaveLength(0)
  })
})

test.each([false, true])('a database of a newer version is not touched (developing: %s)', (developing) => {
  start({ tables: pets(first, 'ALTER TABLE pet ADD age INTEGER') })
  // Includes the notes and the schema, so a planted seed, a new note or a changed table would all
  // show.
  const content = () =>
    within(openDatabase(file), (db) =>
      ['pet', 'done_step', 'done_seed', 'sqlite_schema'].map((table) => db.all(`SELECT * FROM ${table}`)),
    )
  const before = content()
  // Developing makes no difference here: it lets an edited step replace the database, but not an
  // unknown one.
  expect(() => start({ tables: pets(first), seeds: [pet('Ada')], developing })).toThrow('newer version')
  expect(content()).toEqual(before)
})

test('a damaged database is left alone, and the way out is named', () => {
  const damaged = 'This is no database. '.repeat(500)
  writeFileSync(file, damaged)
  expect(start).toThrow(`npm start -- --fresh --data "${folder}"`)
  expect(readFileSync(file, 'utf8')).toBe(damaged)
})

test('an edited step stops a start; a developer’s database is put aside, and no copy is overwritten', () => {
  start({ tables: pets(first), seeds: [pet('Ada')] })
  // Line breaks and comments are no edit, not even a comment with an apostrophe, which could be
  // mistaken for the start of a quoted text.
  expect(start({ tables: pets(`/* Pet's rows. */\n${first.replace(' (', '\n(')} -- all`) })).toEqual(['Ada'])

  const edited = pets(first.replace('a b', 'ab'))
  expect(() => start({ tables: edited })).toThrow('"pets 1" has been edited')
  expect(start({ tables: edited, seeds: [pet('Bo')], developing: true })).toEqual(['Bo'])
  // Going back to the first wording is an edit too, as seen from the database that Bo is in. This
  // plan has no seeds, so the new one is empty.
  expect(start({ tables: pets(first), developing: true })).toEqual([])
  expect(['.old', '.old2'].map((copy) => within(openDatabase(file + copy), namesIn))).toEqual([['Ada'], ['Bo']])
})

test('a fresh start keeps the old database whole, also what a killed process has left beside it', () => {
  const killed = openNeighbourhood(file, { tables: pets(first), seeds: [pet('Ada')] })
  const left = join(folder, 'left.db')
  // Copied while the database is open, since closing it normally would move the WAL's content into
  // the main file and remove the WAL.
  for (const part of ['', '-wal']) copyFileSync(file + part, left + part)
  killed.close()
  writeFileSync(`${left}.old`, 'an earlier copy')

  putFileAside(left)
  expect(existsSync(left)).toBe(false)
  expect(readFileSync(`${left}.old`, 'utf8')).toBe('an earlier copy')
  // Ada may have been only in the WAL, so she is found only if that file was moved along under the
  // matching name.
  expect(within(openDatabase(`${left}.old2`), namesIn)).toEqual(['Ada'])
})

/** Made by the first published version. Maya has signed up, blocked Ben and entered a card; Ben is now Benjamin. */
const placeFirstVersion = () =>
  writeFileSync(file, gunzipSync(readFileSync(join(import.meta.dirname, 'firstVersion.db.gz'))))

/** If this fails, a published step or seed has been edited. Undo that, and add a new one. */
test('a database of the first version is taken over: all that people made, no demo data twice', async () => {
  placeFirstVersion()
  // The takeover happens in this start. What is checked below has been through a second one as
  // well.
  await (await startTestBackend({ database: file })).close()
  const [updated, fresh] = await Promise.all([startTestBackend({ database: file }), startTestBackend()])
  // A seed that clashed with existing rows would have warned, so none was planted over its own
  // earlier data.
  expect(console.warn).not.toHaveBeenCalled()

  const login = await updated.post(authApi.LOGIN, { identity: 'maya@example.com', password: 'lavender1' })
  expect(login).toMatchObject({ status: true, data: { first_name: 'Maya', user_id: '100011' } })
  const ben = await updated.post(authApi.GET_PROFILE, updated.signIn('ben'))
  expect(ben).toMatchObject({ data: { first_name: 'Benjamin' } })
  // The counter went on from where it stood. Beginning again at 100001 would hand out ids that are
  // taken.
  expect(Number(updated.db.newId())).toBeGreaterThan(100011)

  const rows = (db: Database, table: string) => db.all(`SELECT 1 FROM ${table}`).length
  // A copy for tests has sent nothing, while new demo data brings some mails.
  expect(rows(updated.db, 'outbox')).toBeGreaterThan(rows(fresh.db, 'outbox'))
  const made = { user: 1, chat_child: 1, payment_card: 1 }
  // No difference in count means that nothing was seeded twice, and that the id counter still has
  // its single row.
  const onlySeeded = { vendor: 0, product: 0, placement: 0, notification: 0, sequence: 0 }
  for (const [table, count] of Object.entries({ ...made, ...onlySeeded })) {
    expect(rows(updated.db, table), table).toBe(rows(fresh.db, table) + count)
  }
  // Equal counts could hide outdated content, so these rows are compared by value.
  for (const demoData of [
    'SELECT * FROM vendor',
    'SELECT list, kind, positions, content FROM placement',
    'SELECT product_id, search_text, lowest_cents, media FROM product',
  ]) {
    expect(updated.db.all(demoData)).toEqual(fresh.db.all(demoData))
  }

  // The left join keeps parts without columns, such as indexes. Names, types and positions are
  // compared, but not the wording of the SQL.
  const shape = (db: Database) =>
    db.all(`
      SELECT part.name AS part, columns.* FROM sqlite_schema AS part
      LEFT JOIN pragma_table_info(part.name) AS columns ORDER BY part.name, cid`)
  expect(shape(updated.db)).toEqual(shape(fresh.db))
  await Promise.all([updated.close(), fresh.close()])
})

test('a database that the first version didn’t finish is put aside', async () => {
  placeFirstVersion()
  // The dropped table changes the columns by which the first version is recognised; missing rows
  // alone would not.
  byHand('DELETE FROM product; DROP TABLE outbox')
  const backend = await startTestBackend({ database: file })
  // Products can only come from seeds that were planted anew, as the old rows were deleted.
  expect(backend.db.get('SELECT 1 FROM product')).toBeDefined()
  expect(existsSync(`${file}.old`)).toBe(true)
  await backend.close()
})
