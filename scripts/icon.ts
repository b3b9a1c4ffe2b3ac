/**
 * Adds line icons to the app, by their names in the Tabler set: `npx tsx scripts/icon.ts truck bell bell-filled`.
 * Without names it draws the table anew.
 */
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { format, resolveConfig } from 'prettier'
import tabler from '@iconify-json/tabler/icons.json' with { type: 'json' }
import { icons } from '@/toolkit/theme/icons'

const target = join(import.meta.dirname, '../src/toolkit/theme/icons.ts')
const set: Record<string, { body: string } | undefined> = tabler.icons

/** All strokes of an icon as one path. A leading "m" counts from the origin only in a path of its own. */
function pathOf(name: string) {
  const body = set[name]?.body
  if (!body) throw new Error(`The Tabler set has no icon "${name}"`)
  return [...body.matchAll(/ d="([^"]+)"/g)]
    .map(([, path = '']) => path)
    .filter((path) => path !== 'M0 0h24v24H0z')
    .map((path) => path.replace(/^m/, 'M'))
    .join('')
}

const names = [...new Set([...Object.keys(icons), ...process.argv.slice(2)])].sort()
const rows = names.map((name) => `'${name}': '${pathOf(name)}',`)
const before = await readFile(target, 'utf8')
const head = before.slice(0, before.indexOf('= {') + 3)
const text = `${head}${rows.join('')}}\n\nexport type IconName = keyof typeof icons\n`
await writeFile(target, await format(text, { ...(await resolveConfig(target)), parser: 'typescript' }))
console.log(`${names.length} icons`)
