/** `npm test`: everything that must hold. `npm test -- types unit` runs only the steps named. */
import { availableParallelism } from 'node:os'
import { buildApp, buildForPhones } from './build/buildApp.mjs'
import { prepareFlows } from './build/prepareFlows.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { needChromium } from './chromium.mjs'
import { installDependencies, runQuietly, stop } from './prepare.mjs'

const cores = availableParallelism()
const runFolder = createRunFolder()
const tool = (name, ...args) => runQuietly('npx', [name, ...args])

let prepared
/** The apps that the flows drive are built beside the checks. */
const preparedFlows = () => (prepared ??= prepareFlows(runFolder))

/** These need nothing of each other. */
const checks = {
  apps: async () => void (await preparedFlows()),
  phones: () => buildForPhones(runFolder),
  browser: async () => void (await buildApp(runFolder)),
  lint: () => tool('eslint', '.', '--max-warnings=0', '--cache', '--cache-location=.local/lint'),
  circles: () => tool('tsx', 'scripts/circles.ts'),
  types: () => tool('tsc', '--noEmit', '--incremental', '--tsBuildInfoFile', '.local/types'),
  unit: () => tool('vitest', 'run'),
  unused: () => tool('knip', '--no-config-hints'),
  format: () => tool('prettier', '--check', '.', '--cache', '--cache-location=.local/format', '--log-level=warn'),
}

/**
 * The app in a browser and on the code of phones. This takes the machine for itself. Traces would take a third of the time:
 * `npm run e2e` and `npm run phones` record them, for whoever looks into a failure.
 */
async function flows() {
  // On a busy machine, a flow can miss a short message, and tries once more.
  const options = ['--trace=off', '--retries=1', `--workers=${Math.max(1, cores - 1)}`]
  return runQuietly('npx', ['playwright', 'test', ...options], await preparedFlows())
}

const named = process.argv.slice(2)
const steps = Object.keys({ ...checks, flows })
const unknown = named.find((name) => !steps.includes(name))
if (unknown) stop(`There is no step "${unknown}", only ${steps.join(', ')}.`)
const isChosen = (name) => !named.length || named.includes(name)

/** What a test runner's closing lines say. */
const count = (output, outcome) => Number([...output.matchAll(new RegExp(`(\\d+) ${outcome}`, 'g'))].at(-1)?.[1] ?? 0)

/** In the order of the closing line. A flow is left on phones where it comes to what only browsers have. */
const outcomes = { passed: 'passed', failed: 'failed', skipped: 'skipped on phones', flaky: 'at the second try' }
const total = { passed: 0, failed: 0, skipped: 0, flaky: 0 }
const describe = (counts) =>
  Object.entries(outcomes)
    .filter(([outcome]) => counts[outcome] || outcome === 'failed')
    .map(([outcome, words]) => `${counts[outcome]} ${words}`)
    .join(', ')

/** Runs a step and says how it went; a step that runs no tests counts as one. */
async function runStep([name, work]) {
  const start = performance.now()
  const { code = 0, output = '' } = (await work().catch((error) => ({ code: 1, output: error.message }))) ?? {}
  const hasTests = ['unit', 'flows'].includes(name)
  const counts = Object.fromEntries(
    Object.keys(total).map((outcome) => [outcome, hasTests ? count(output, outcome) : 0]),
  )
  // A test that passes can print such words, too.
  counts.failed = code ? Math.max(1, counts.failed) : 0
  if (!code && !hasTests) counts.passed = 1
  for (const outcome in total) total[outcome] += counts[outcome]

  if (code) console.log(`\n${output.trim()}\n`)
  const time = `${((performance.now() - start) / 1000).toFixed(1)} s`
  console.log(`${code ? '✘' : '✔'} ${name.padEnd(10)} ${hasTests ? `${describe(counts)}, ` : ''}${time}`)
  // Whoever knows them can look into them before they fail twice.
  if (!code && counts.flaky) console.log(output.match(/^ +\d+ flaky\n( +\[.*\n)+/m)?.[0])
}

await installDependencies()
if (isChosen('flows')) await needChromium()

const waiting = Object.entries(checks).filter(([name]) => isChosen(name))
const lanes = Math.max(1, Math.floor(cores / 2))
await Promise.all(
  Array.from({ length: lanes }, async () => {
    for (let step = waiting.shift(); step; step = waiting.shift()) await runStep(step)
  }),
)
if (isChosen('flows')) await runStep(['flows', flows])

console.log(`\n${describe(total)}`)
process.exitCode = total.failed ? 1 : 0
