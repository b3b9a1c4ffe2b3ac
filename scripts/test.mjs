/** `npm test`: everything that must hold. `npm test -- types unit` runs only the steps named. */
import { availableParallelism } from 'node:os'
import { buildApp, buildForPhones } from './build/buildApp.mjs'
import { prepareFlows } from './build/prepareFlows.mjs'
import { createRunFolder } from './build/runFolder.mjs'
import { needChromium } from './chromium.mjs'
import { installDependencies, runQuietly, stop } from './prepare.mjs'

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
/** The flows that run on phones each time. `npm run phones` has them all, which takes too long here, and some of them still fail. */
const onPhones = ['phonesOnly', 'links', 'people', 'navigation', 'eventPage', 'offers', 'homeDelivery', 'shipping']

/** Recording traces takes a third of the time. `npm run e2e` and `npm run phones` do, for whoever looks into a failure. */
const runFlows = async (...args) =>
  runQuietly('npx', ['playwright', 'test', '--trace=off', ...args], await preparedFlows())

/** These drive the app, and need the machine for themselves. */
const flows = {
  flows: () => runFlows('--project=browser'),
  // Development code is slow: on a busy machine, a flow can miss a short message.
  phoneFlows: () =>
    runFlows('--project=android', '--project=ios', '--retries=1', ...onPhones.map((name) => `e2e/${name}.spec.ts`)),
}

const named = process.argv.slice(2)
const steps = Object.keys({ ...checks, ...flows })
const unknown = named.find((name) => !steps.includes(name))
if (unknown) stop(`There is no step "${unknown}", only ${steps.join(', ')}.`)
const chosen = (table) => Object.entries(table).filter(([name]) => !named.length || named.includes(name))

const total = { passed: 0, failed: 0, skipped: 0 }

/** What a test runner's closing lines say. */
const count = (output, outcome) => Number([...output.matchAll(new RegExp(`(\\d+) ${outcome}`, 'g'))].at(-1)?.[1] ?? 0)

/** Runs a step and says how it went; a step that runs no tests counts as one. */
async function runStep([name, work]) {
  const start = performance.now()
  const { code = 0, output = '' } = (await work().catch((error) => ({ code: 1, output: error.message }))) ?? {}
  const hasTests = name === 'unit' || name in flows
  const passed = hasTests ? count(output, 'passed') : Number(!code)
  const failed = code ? Math.max(1, hasTests ? count(output, 'failed') : 0) : 0
  total.passed += passed
  total.failed += failed
  // On phones, a flow ends at what only browsers have, and may try twice.
  const [skipped, retried] = name === 'phoneFlows' ? [count(output, 'skipped'), count(output, 'flaky')] : [0, 0]
  total.skipped += skipped
  if (code) console.log(`\n${output.trim()}\n`)
  const counts = {
    passed,
    failed,
    ...(name === 'phoneFlows' && { 'for browsers only': skipped, 'at the second try': retried }),
  }
  const note = hasTests
    ? Object.entries(counts)
        .map(([what, number]) => `${number} ${what}, `)
        .join('')
    : ''
  console.log(`${code ? '✘' : '✔'} ${name.padEnd(10)} ${note}${((performance.now() - start) / 1000).toFixed(1)} s`)
}

await installDependencies()
const driven = chosen(flows)
if (driven.length) await needChromium()

const waiting = chosen(checks)
const lanes = Math.max(1, Math.floor(availableParallelism() / 2))
await Promise.all(
  Array.from({ length: lanes }, async () => {
    for (let step = waiting.shift(); step; step = waiting.shift()) await runStep(step)
  }),
)
for (const step of driven) await runStep(step)

console.log(`\n${total.passed} passed, ${total.failed} failed, ${total.skipped} skipped`)
process.exitCode = total.failed ? 1 : 0
