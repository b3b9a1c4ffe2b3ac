/** `npm run bench`: how quick the app is, beside a bare shell of the same libraries from the same bundler. */
import { cpSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { buildApp } from './build/buildApp.mjs'
import { compressFolder } from './build/compressFolder.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { needChromium } from './chromium.mjs'
import { installDependencies, run, runQuietly, stop } from './prepare.mjs'

const runFolder = createRunFolder()
const shell = `${runFolder}/shell`

/** The shell takes the app's page, with its own script. */
async function buildShell() {
  rmSync(shell, { recursive: true, force: true })
  cpSync('public', shell, { recursive: true })
  const page = readFileSync(`${app}/index.html`, 'utf8')
  writeFileSync(
    `${shell}/index.html`,
    page.replace(/(<script src=.*<\/script>\s*)+/, '<script src="/shell.js" defer></script>'),
  )
  const entry = ['--platform', 'web', '--dev', 'false', '--entry-file', 'scripts/bench/shell.tsx']
  const args = ['expo', 'export:embed', ...entry, '--bundle-output', `${shell}/shell.js`]
  const { code, output } = await runQuietly('npx', args, { CI: '1', EXPO_OFFLINE: '1' })
  if (code) throw new Error(output)
  await compressFolder(shell)
}

await installDependencies()
await needChromium()
const app = await buildApp(runFolder).catch(({ message }) => stop(message))
await buildShell()
const measure = (...args) => run('node', ['--import', 'tsx', ...args])
process.exitCode =
  (await measure('scripts/bench/compare.ts', app, shell)) || (await measure('scripts/bench/grid.ts', app))
