/*
 * Checks the step that turns `begun_share` rows into members-only shares. It builds a database
 * with the first four steps, fills it, and opens the same file again with all tables.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { tables } from '../../backend'
import { openNeighbourhood } from '../../storage/neighbourhood'
import { accountTables } from '../accounts/tables'
import { communityTables } from '../communities/tables'
import { sharingTables } from './tables'

test('what an earlier version showed to its writer alone is for the community in which it was begun', () => {
  // The database has to be a file, since it is closed and opened again in between.
  const folder = mkdtempSync(join(tmpdir(), 'vicinora-begun-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const file = join(folder, 'neighbourhood.db')

  // Number-like keys are listed in ascending order, so the first four entries are steps 1 to 4.
  const earlier = { ...sharingTables, steps: Object.fromEntries(Object.entries(sharingTables.steps).slice(0, 4)) }
  const before = openNeighbourhood(file, { tables: [accountTables, communityTables, earlier], seeds: [] })
  // Written in SQL because `begun_share` exists only until step 5 drops it.
  before.exec(`
    INSERT INTO user (user_id, email, first_name, created_at) VALUES ('1', 'ada@vicinora.example', 'Ada', '');
    INSERT INTO community (community_id, create_by, group_name, category_id, created_at) VALUES ('7', '1', 'Knots', '1', '');
    INSERT INTO begun_share (kind, item_id, community_id) VALUES ('post', '9', '7')`)
  // Closed first, so that the second opening starts from what is on the disk.
  before.close()

  const after = openNeighbourhood(file, { tables, seeds: [] })
  expect(after.all('SELECT kind, item_id, community_id, members_only FROM community_share')).toEqual([
    { kind: 'post', item_id: '9', community_id: '7', members_only: 1 },
  ])
  after.close()
})
