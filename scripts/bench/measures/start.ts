import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import { sampled } from '../sampling'

/** From opening the address to the first content, with an empty cache. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const calls = await bench.onPhone(site, {}, (phone) => phone.countCalls(() => phone.show('/', firstContent)))
  const { near, over4G } = await sampled({
    near: () => bench.onPhone(site, {}, (phone) => phone.open('/', firstContent)),
    over4G: () => bench.onPhone(site, { line: '4G' }, (phone) => phone.open('/', firstContent)),
  })
  return [
    // These two are the same on any machine. The times are twice as long on some, even from one minute to the next.
    { name: 'functions called until the first content', value: calls, unit: '', atMost: 200_000 },
    { name: 'transferred until then', value: Math.max(near.KB, over4G.KB), unit: 'KB', atMost: 500 },
    { name: 'first content', value: near.ms, unit: 'ms', atMost: 4_000 },
    { name: 'first content over 4G', value: over4G.ms, unit: 'ms', atMost: 5_000 },
  ]
}
