import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { sampled } from '../sampling'

const tabs = ['Marketplace', 'Community', 'Event', 'Pages', 'Home']
const early = 2
const late = 20

/** What the page still holds once everything that nobody needs has been given back. */
async function held({ devtools }: Phone) {
  await devtools.send('HeapProfiler.collectGarbage')
  const { metrics } = await devtools.send('Performance.getMetrics')
  const valueOf = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? NaN
  return { memory: valueOf('JSHeapUsedSize') / 1000, listeners: valueOf('JSEventListeners'), nodes: valueOf('Nodes') }
}

async function visit(phone: Phone) {
  await phone.devtools.send('Performance.enable')
  await phone.open('/', firstContent)
  const samples: Awaited<ReturnType<typeof held>>[] = []
  for (let round = 1; round <= late; round++) {
    for (const name of tabs) {
      await phone.tap(`[role=tab][aria-label="${name}"]`, `[role=tab][aria-label="${name}"][aria-selected=true]`)
      // The first visits load the lists; later ones only show them.
      await phone.page.waitForTimeout(round === 1 ? 2000 : 300)
    }
    if (round === early || round === late) {
      await phone.page.waitForTimeout(3000)
      samples.push(await held(phone))
    }
  }
  const [first, last] = samples
  if (!first || !last) throw new Error('The tabs were not visited often enough.')
  return { ...first, lateMemory: last.memory, lateListeners: last.listeners, lateNodes: last.nodes }
}

/** Goes through all tabs twenty times. The page must not hold more at the end than after the second time. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('amara')
  const { page } = await sampled({ page: () => bench.onPhone(site, { person }, visit) }, 2)
  const against = (value: number) => ({ name: 'after two', value })
  return [
    {
      name: 'memory after twenty rounds of the tabs',
      value: page.lateMemory,
      unit: 'KB',
      against: against(page.memory),
      atMost: 1.1,
    },
    { name: 'listeners', value: page.lateListeners, unit: '', against: against(page.listeners), atMost: 1.1 },
    { name: 'elements', value: page.lateNodes, unit: '', against: against(page.nodes), atMost: 1.1 },
  ]
}
