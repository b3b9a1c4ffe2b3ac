import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { runBundler } from '../build/buildApp.mjs'
import { compressFolder } from '../build/compressFolder.mjs'

/** Builds `shell.tsx`, and puts it into the app's page in place of the app's scripts and fonts. */
export async function buildShell(runFolder: string, app: string) {
  const folder = join(runFolder, 'shell')
  mkdirSync(folder, { recursive: true })
  const page = readFileSync(join(app, 'index.html'), 'utf8')
    .replace(/(<script src="[^"]+" defer><\/script>)+/, '<script src="/shell.js" defer></script>')
    .replace(/<link rel="preload"[^>]+>/g, '')
  writeFileSync(join(folder, 'index.html'), page)
  const entry = ['--platform', 'web', '--dev', 'false', '--entry-file', 'scripts/bench/shell.tsx']
  await runBundler(['export:embed', ...entry, '--bundle-output', join(folder, 'shell.js')])
  await compressFolder(folder)
  return folder
}
