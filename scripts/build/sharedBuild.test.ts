/*
 * Tests the reuse of kept builds and the clearing of old run folders, with one text file as the
 * source and a copy of it as the build. Each test has its own root, which also holds the kept
 * builds, so nothing carries over from one test to the next.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { createRunFolder } from './runFolder.mjs'
import { sharedBuild } from './sharedBuild.mjs'

let root: string
/**
 * Counts real builds; it stays 0 when a run gets a kept copy.
 */
let built: number
const source = () => join(root, 'source')

beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'vicinora-builds-'))
  built = 0
  writeFileSync(source(), 'first')
})
afterEach(() => rmSync(root, { recursive: true }))

/** Builds by copying the source, as `read` finds it. Gives what the run got. */
async function run(name: string, { settings = {}, read = async () => readFileSync(source(), 'utf8') } = {}) {
  const target = join(root, name)
  const build = async () => {
    built++
    mkdirSync(target)
    writeFileSync(join(target, 'app'), await read())
  }
  await sharedBuild({ target, listSources: () => [source()], settings, build, builds: join(root, 'builds') })
  return readFileSync(join(target, 'app'), 'utf8')
}

test('runs share a build only if its sources and settings are theirs', async () => {
  // Both start before a build is kept, so both build, and the later one drops its copy.
  expect(await Promise.all([run('a'), run('b')])).toEqual(['first', 'first'])
  built = 0
  await run('c')
  expect(built).toBe(0)
  await run('d', { settings: { samples: true } })
  expect(built).toBe(1)
  writeFileSync(source(), 'second')
  expect(await run('e')).toBe('second')
  // A run has its own copy, which later builds leave alone.
  expect(readFileSync(join(root, 'a/app'), 'utf8')).toBe('first')
})

test('a build during which a file changed, and changed back, is not taken for that of the unchanged file', async () => {
  const read = async () => {
    // Gives the writes a later change time than the stamp taken before the build. The contents end
    // up the same, so a hash alone would keep "second" as the build of "first".
    await sleep(20)
    writeFileSync(source(), 'second')
    writeFileSync(source(), 'first')
    return 'second'
  }
  await run('a', { read })
  expect(await run('b')).toBe('first')
})

test('a new run clears away old runs, but not one that is still going or has just failed', () => {
  // A number too high for a process id, so it counts as ended.
  const noProcess = 2 ** 30
  const [ended, going, recent] = [`old-${noProcess}`, `old-${process.pid}`, `new-${noProcess}`]
  for (const name of [ended, going, recent]) mkdirSync(join(root, name))
  // Only these two are older than a day; the number at the end of the name then decides.
  for (const name of [ended, going]) utimesSync(join(root, name), 0, 0)
  createRunFolder(root)
  expect([ended, going, recent].map((name) => existsSync(join(root, name)))).toEqual([false, true, true])
})
