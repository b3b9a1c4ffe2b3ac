import type { Page } from '@playwright/test'

interface Measure {
  name: string
  unit: string
  /** Called as soon as the page has drawn its first screen. */
  take(page: Page): Promise<number>
}

declare global {
  interface Window {
    /** In milliseconds since the page was opened. */
    firstScreen?: number
  }
}

/** Records when the first screen is drawn, which contains the tab bar. Must run before the scripts of the page. */
export function watchFirstScreen() {
  const observer = new MutationObserver(() => {
    if (!document.querySelector('[role=tab]')) return
    observer.disconnect()
    requestAnimationFrame(() => (window.firstScreen = performance.now()))
  })
  observer.observe(document, { childList: true, subtree: true })
}

export const measures: Measure[] = [
  {
    name: 'first screen',
    unit: 'ms',
    take: (page) => page.evaluate(() => window.firstScreen ?? NaN),
  },
  {
    name: 'scripts loaded by then',
    unit: 'KB',
    take: (page) =>
      page.evaluate(() => {
        const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
        const scripts = loaded.filter(
          ({ name, startTime }) => /\.js$/.test(name) && startTime < (window.firstScreen ?? 0),
        )
        return scripts.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0) / 1000
      }),
  },
  {
    name: 'store dispatch',
    unit: 'µs',
    take: (page) =>
      page.evaluate(() => {
        interface Fiber {
          memoizedProps?: { store?: { dispatch(action: { type: string }): void } }
          child?: Fiber
        }
        // The app doesn't export its store, so this finds it in the properties of its React provider.
        const root = document.getElementById('root') as unknown as Record<string, Fiber>
        let fiber = root[Object.keys(root).find((key) => key.startsWith('__reactContainer')) ?? '']
        while (fiber && !fiber.memoizedProps?.store) fiber = fiber.child
        const store = fiber?.memoizedProps?.store
        if (!store) return NaN
        const rounds = 5_000
        const start = performance.now()
        for (let round = 0; round < rounds; round++) store.dispatch({ type: 'nothing' })
        return ((performance.now() - start) / rounds) * 1000
      }),
  },
]
