/**
 * `npm test`: what tells most within minutes. `npm test -- types unit` runs only the steps named; `releases` runs by name
 * alone. `npm run e2e` and `npm run phones` have all flows.
 */
import { readdirSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { buildApp, buildForStores } from './build/buildApp.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { needBrowser } from './browsers.mjs'
import { installDependencies, run, runQuietly, stop } from './prepare.mjs'
import { countdown, print } from './progress.mjs'

const runFolder = createRunFolder()
const tool = (script, ...args) => runQuietly(script, args)

let app
/** The build is a check of its own, and what the flows run on. */
const builtApp = () => (app ??= buildApp(runFolder, { samples: true }))

async function unit() {
  const files = ['src', 'server', 'scripts'].flatMap((folder) => readdirSync(folder, { recursive: true }))
  const { count, end } = countdown(files.filter((file) => /\.test\.tsx?$/.test(file)).length, 'files of unit tests')
  const hear = (text) => text.match(/^ [✓❯↓] /gm)?.forEach(count)
  return runQuietly('vitest/vitest.mjs', ['run'], {}, hear).finally(end)
}

/** These need nothing of each other. */
const checks = {
  browser: async () => void (await builtApp()),
  unit,
  lint: () => tool('eslint/bin/eslint.js', '.', '--max-warnings=0', '--cache', '--cache-location=.local/lint'),
  circles: () => tool('tsx/dist/cli.mjs', 'scripts/circles.ts'),
  types: () => tool('typescript/bin/tsc', '--noEmit', '--incremental', '--tsBuildInfoFile', '.local/types'),
  unused: () => tool('knip/bin/knip.js', '--no-config-hints'),
  format: () =>
    tool('prettier/bin/prettier.cjs', '--check', '.', '--cache', '--cache-location=.local/format', '--log-level=warn'),
}

/** The flows that tell most, in a browser: ways through the whole product, and all screens of its first tabs. */
const quickFlows = 'journeys/|(home|marketplace): every screen'

/** This takes the machine for itself. */
async function flows() {
  const env = { ...process.env, FLOWS_APP: await builtApp(), FLOWS_OUTPUT: `${runFolder}/flows` }
  const args = ['test', '--project=browser', `--grep=${quickFlows}`]
  return { code: await run('@playwright/test/cli.js', args, { env }) }
}

/** As people get it. */
async function releases() {
  await buildApp(runFolder)
  return buildForStores(runFolder)
}

const steps = { ...checks, flows, releases }
const chosen = process.argv.slice(2)
const unknown = chosen.find((name) => !(name in steps))
if (unknown) stop(`There is no step "${unknown}", only ${Object.keys(steps).join(', ')}.`)

const failed = []

/** Runs a step and says how it went. */
async function runStep(name) {
  const start = performance.now()
  const { code = 0, output = '' } = (await steps[name]().catch((error) => ({ code: 1, output: error.message }))) ?? {}
  if (code) failed.push(name)
  const tests = output.match(/^ +Tests +(.*)$/m)?.[1]
  const words = [`${Math.round((performance.now() - start) / 1000)} s`, ...(tests ? [tests] : [])]
  if (code && output) print(`\n${output.trim()}\n`)
  print(`${code ? '✘' : '✔'} ${name.padEnd(10)} ${words.join(', ')}`)
}

await installDependencies()
const wanted = chosen.length ? chosen : [...Object.keys(checks), 'flows']
if (wanted.includes('flows')) await needBrowser('Chromium')

const waiting = wanted.filter((name) => name !== 'flows')
const lanes = Math.max(1, Math.floor(availableParallelism() / 2))
await Promise.all(
  Array.from({ length: lanes }, async () => {
    for (let name = waiting.shift(); name; name = waiting.shift()) await runStep(name)
  }),
)
if (wanted.includes('flows')) await runStep('flows')

console.log(
  `\n${wanted.length - failed.length} passed, ${failed.length} failed${failed.map((name) => `\n✘ ${name}`).join('')}`,
)
process.exitCode = failed.length ? 1 : 0
