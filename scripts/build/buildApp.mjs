import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from '../prepare.mjs'
import { during } from '../progress.mjs'
import { compressFolder } from './compressFolder.mjs'
import { sharedBuild } from './sharedBuild.mjs'

/** Everything that the app is made of. */
export function listSources() {
  const settings = readdirSync('.').filter((name) => /^(index|(app|metro)\.config|tsconfig|package|\.env)/.test(name))
  const sources = ['src', 'public', 'scripts/build'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && !/\.(type)?test\.tsx?$/.test(entry.name))
      .map(({ parentPath, name }) => join(parentPath, name)),
  )
  return [...settings, ...sources].sort()
}

/** Runs a command of the bundler. Throws what it printed if it fails. */
export async function runBundler(args, env = {}) {
  const { code, output } = await runQuietly('expo/bin/cli', args, { CI: '1', EXPO_OFFLINE: '1', ...env })
  if (code) throw new Error(`${output}\nThe app could not be built.`)
}

/** Builds the browser app in a run's folder, and gives the place. `samples` adds the page of the shared components. */
export async function buildApp(runFolder, { samples = false } = {}) {
  const target = join(runFolder, samples ? 'app-with-samples' : 'app')
  // With live bindings, a default import runs its module at once, used or not. No module here changes an export later.
  const env = { ...process.env, EXPO_PUBLIC_SAMPLES: samples ? '1' : undefined, EXPO_UNSTABLE_LIVE_BINDINGS: '0' }
  const settings = Object.entries(env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  const build = () =>
    during('Building the app for the browser', async () => {
      await runBundler(['export', '-p', 'web', '--output-dir', target], env)
      await compressFolder(target)
    })
  await sharedBuild({ target, listSources, settings: settings.sort(), build })
  return target
}

/** As the stores get it. */
export const buildForStores = (runFolder) =>
  during('Building the app for the stores', () =>
    runBundler(['export', '-p', 'android', '-p', 'ios', '--output-dir', join(runFolder, 'stores')]),
  )
