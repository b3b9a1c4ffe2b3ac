/*
 * Checks how planFiles shares modules out among files and what faultsOfPlan objects to, on a small
 * made-up graph instead of a real bundle. Every test gets its graph from `plan`, which merges the
 * test's changes into default imports, plans the files and looks for faults at once. Sizes matter
 * only as the length of each module's code.
 */
import { expect, test } from 'vitest'
import { faultsOfPlan } from './faultsOfPlan.mjs'
import { ENTRY, planFiles, SHARED } from './planFiles.mjs'

const screen = (name: string) => `src/features/shop/screens/${name}.tsx`
const [home, cart, chat, scan] = [screen('Home'), screen('Cart'), screen('Chat'), screen('Scan')]
const [button, field, row] = ['src/toolkit/Button.tsx', 'src/toolkit/Field.tsx', 'src/features/shop/Row.tsx']
const player = 'node_modules/player/index.js'
const helper = 'node_modules/@player/helper/index.js'
const dates = 'node_modules/dates/index.js'
const sheet = 'src/features/shop/Sheet.tsx'
const firstLoad = { main: 'index.ts', firstScreen: home, lateFiles: [sheet], lateLibraries: ['player'] }

function plan(changes: Record<string, string[]> = {}) {
  const imports: Record<string, string[]> = {
    'index.ts': [],
    [sheet]: [],
    [home]: [button],
    [cart]: [button, field, row, dates],
    [chat]: [field, row, dates, player],
    [scan]: [field, dates, player],
    [player]: [helper],
    ...changes,
  }
  const modules = new Map(
    [...Object.keys(imports), button, field, row, helper, dates].map((path) => {
      // Only the main file loads lazily, so these four screens are the targets. The first screen
      // is also in the entry, so it needs no further file.
      const lazyImports = path === 'index.ts' ? [home, cart, chat, scan] : []
      // This puts the player above the 15,000 from which a library counts as heavy, and all other
      // modules far below it.
      const code = 'x'.repeat(path === player ? 50_000 : 1_000)
      return [path, { path, code, imports: imports[path] ?? [], lazyImports }]
    }),
  )
  const { files, needs } = planFiles(modules, [firstLoad.main, home])
  const loadedFor = (path: string) => [...(needs.get(path) ?? [])].flatMap((name) => files.get(name))
  return { modules, files, loadedFor, faults: faultsOfPlan(modules, files, firstLoad) }
}

test('the first screen comes with the entry, and what others share is sent once', () => {
  const { files, loadedFor, faults } = plan()
  expect(files.get(ENTRY)).toEqual(['index.ts', home, button])
  expect(files.get(SHARED)).toEqual([field, dates])
  expect(loadedFor(home)).toEqual([])
  expect(loadedFor(cart).sort()).toEqual([cart, field, row, dates].sort())
  expect(loadedFor(scan).sort()).toEqual([scan, field, dates, player, helper].sort())
  expect(faults).toEqual([])
})

test('a heavy library stays out of the shared file, however many screens use it', () => {
  // Cart becomes the player's third user. With two, the library would go into a file named after
  // both, and its weight would not count.
  const { files, loadedFor } = plan({ [cart]: [player] })
  expect(files.get(SHARED)).not.toContain(player)
  expect(loadedFor(cart)).toContain(player)
})

// The button is in the entry through the first screen, so whatever it imports gets there too.
test.each([
  ['another screen', cart, `${cart} must stay out of the first load:\n  ${home}\n  → ${button}\n  → ${cart}`],
  ['a late file', sheet, `${sheet} must stay out of the first load`],
  ['a late library', player, 'player must stay out of the first load'],
])('%s in the entry is a fault that names the imports which bring it', (_, path, fault) => {
  expect(plan({ [button]: [path] }).faults).toEqual([expect.stringContaining(fault)])
})

test('too many copies are a fault', () => {
  const { modules, files } = plan()
  // The ten small modules and the player make 60,000 once, but 110,000 are sent: 1 − 60/110 is 45
  // %.
  files.set('another', [player])
  expect(faultsOfPlan(modules, files, firstLoad)).toEqual(['45 % of the scripts are copies.'])
})
