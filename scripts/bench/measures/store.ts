import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { sampled } from '../sampling'

interface Fiber {
  memoizedProps?: { store?: { dispatch(action: { type: string }): void } }
  child?: Fiber
}

/** Runs in the page. The app doesn't export its store, so this finds it in the properties of its provider. */
function timeDispatch() {
  const root = document.getElementById('root') as unknown as Record<string, Fiber>
  let fiber = root[Object.keys(root).find((key) => key.startsWith('__reactContainer')) ?? '']
  while (fiber && !fiber.memoizedProps?.store) fiber = fiber.child
  const store = fiber?.memoizedProps?.store
  if (!store) throw new Error('The store was not found.')
  const rounds = 5_000
  const start = performance.now()
  for (let round = 0; round < rounds; round++) store.dispatch({ type: 'nothing' })
  return { micros: ((performance.now() - start) / rounds) * 1000 }
}

/** What every action costs, by passing all slices and all selectors of the first tab. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const take = (phone: Phone) => phone.open('/', firstContent).then(() => phone.page.evaluate(timeDispatch))
  const { action } = await sampled({ action: () => bench.onPhone(site, {}, take) }, 3)
  return [{ name: 'an action that changes nothing', value: action.micros, unit: 'µs', atMost: 100 }]
}
