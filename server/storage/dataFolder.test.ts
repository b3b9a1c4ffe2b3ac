/*
 * Takes one real folder through claim, refusal and release: a note counts, and is removed, only if
 * it holds nothing but a localhost address.
 */
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { claimDataFolder } from './dataFolder'

test('a folder of an earlier version is taken over with its note, and what somebody has under that name stays', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vicinora-data-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const note = join(folder, 'address.txt')
  const { release } = claimDataFolder(folder)
  writeFileSync(note, 'http://localhost:8080')
  expect(() => claimDataFolder(folder)).toThrow('already running at http://localhost:8080')
  // This frees the lock but leaves the note, so the next claim finds one to remove.
  release()

  claimDataFolder(folder).release()
  expect(existsSync(note)).toBe(false)
  writeFileSync(note, '12 Oak St')
  claimDataFolder(folder).release()
  expect(existsSync(note)).toBe(true)
})
