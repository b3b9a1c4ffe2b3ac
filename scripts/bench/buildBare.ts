import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { runBundler } from '../build/buildApp.mjs'
import { compressFolder } from '../build/compressFolder.mjs'

/** What a measure is compared with: the libraries alone, without the app. */
export type Bare = 'shell' | 'list'

/** Builds `shell.tsx` or `list.tsx`, and puts it into the app's page in place of the app's scripts and fonts. */
export async function buildBare(runFolder: string, app: string, name: Bare) {
  const folder = join(runFolder, name)
  mkdirSync(folder, { recursive: true })
  const page = readFileSync(join(app, 'index.html'), 'utf8')
    .replace(/(<script src="[^"]+" defer><\/script>)+/, '<script src="/bare.js" defer></script>')
    .replace(/<link rel="preload"[^>]+>/g, '')
  writeFileSync(join(folder, 'index.html'), page)
  const entry = ['--platform', 'web', '--dev', 'false', '--entry-file', `scripts/bench/${name}.tsx`]
  await runBundler(['export:embed', ...entry, '--bundle-output', join(folder, 'bare.js')])
  await compressFolder(folder)
  return folder
}
