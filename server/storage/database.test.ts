/*
 * Writes a recognisable text into a database file, deletes it and searches the file's raw bytes.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { Database } from './database'

test('what is deleted is gone from the disk too', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vicinora-database-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const file = join(folder, 'data.db')
  const db = new Database(file)
  const isOnDisk = () => {
    // Recent writes sit in the WAL file. Without this, the main file could lack the photo, or
    // still hold it after the deletion.
    db.get('PRAGMA wal_checkpoint(TRUNCATE)')
    return readFileSync(file).includes('passport')
  }
  db.exec('CREATE TABLE photo (id INTEGER PRIMARY KEY, content BLOB)')
  db.insert('photo', { id: 1, content: Buffer.alloc(50_000, 'passport') })
  expect(isOnDisk()).toBe(true)
  db.run('DELETE FROM photo WHERE id = ?', 1)
  expect(isOnDisk()).toBe(false)
  db.close()
})
