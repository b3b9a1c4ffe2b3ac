import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { runBundler } from '../build/buildApp.mjs'
import { compressFolder } from '../build/compressFolder.mjs'

/** Builds `bareList.tsx`, and puts it into the app's page in place of the app's scripts and fonts. */
export async function buildBareList(runFolder: string, app: string) {
  const folder = join(runFolder, 'bare-list')
  mkdirSync(folder, { recursive: true })
  const page = readFileSync(join(app, 'index.html'), 'utf8')
    .replace(/(<script src="[^"]+" defer><\/script>)+/, '<script src="/list.js" defer></script>')
    .replace(/<link rel="preload"[^>]+>/g, '')
  writeFileSync(join(folder, 'index.html'), page)
  const entry = ['--platform', 'web', '--dev', 'false', '--entry-file', 'scripts/bench/bareList.tsx']
  await runBundler(['export:embed', ...entry, '--bundle-output', join(folder, 'list.js')])
  await compressFolder(folder)
  return folder
}
