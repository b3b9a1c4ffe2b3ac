import { firstContent, shellContent } from '../landmarks'
import type { Measure } from '../measure'
import { sampled } from '../sampling'

/** From opening the address to the first content, with an empty cache. */
export const measure: Measure = async (bench) => {
  const [site, bare] = [await bench.site(), await bench.bare('shell')]
  const { app, shell, app4G, shell4G } = await sampled(
    {
      app: () => bench.onPhone(site, {}, (phone) => phone.open('/', firstContent)),
      shell: () => bench.onPhone(bare, {}, (phone) => phone.open('/', shellContent)),
      app4G: () => bench.onPhone(site, { line: '4G' }, (phone) => phone.open('/', firstContent)),
      shell4G: () => bench.onPhone(bare, { line: '4G' }, (phone) => phone.open('/', shellContent)),
    },
    19,
  )
  return [
    { name: 'first content', value: app.ms, unit: 'ms', against: { name: 'the shell', value: shell.ms }, atMost: 1.4 },
    {
      name: 'first content over 4G',
      value: app4G.ms,
      unit: 'ms',
      against: { name: 'the shell', value: shell4G.ms },
      atMost: 1.5,
    },
    { name: 'transferred until then', value: Math.max(app.KB, app4G.KB), unit: 'KB', atMost: 500 },
  ]
}
