/** Measures the exported app and the bare shell alternately and prints the medians of both. */
import { startTestBackend } from '../../server/testing'
import { measures, watchFirstScreen } from './measures'
import { launchBrowser, openSlowPage } from './slowPage'

const rounds = 9

const browser = await launchBrowser()

async function measure(address: string) {
  const { page } = await openSlowPage(browser, address)
  await page.addInitScript(watchFirstScreen)
  await page.goto(address)
  await page.waitForFunction(() => window.firstScreen)
  const values: number[] = []
  for (const { take } of measures) values.push(await take(page))
  await page.context().close()
  return values
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

const backends = await Promise.all(process.argv.slice(2).map((app) => startTestBackend({ app })))
const results = backends.map((): number[][] => [])
for (let round = 0; round < rounds; round++) {
  for (const [index, { address }] of backends.entries()) results[index]?.push(await measure(address))
}
await Promise.all([browser.close(), ...backends.map((backend) => backend.close())])

console.log(`\n${''.padEnd(30)}${'app'.padStart(12)}${'shell'.padStart(12)}${'times'.padStart(8)}`)
for (const [index, { name, unit }] of measures.entries()) {
  const [app = NaN, shell = NaN] = results.map((runs) => median(runs.map((values) => values[index] ?? NaN)))
  const cells = [app, shell].map((value) => `${value.toFixed(unit === 'µs' ? 1 : 0)} ${unit}`.padStart(12))
  console.log(`${name.padEnd(30)}${cells.join('')}${(app / shell).toFixed(2).padStart(8)}`)
}
