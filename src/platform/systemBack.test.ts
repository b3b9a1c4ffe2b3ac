import { expect, onTestFinished, test, vi } from 'vitest'

test('many Backs without a tap lead to no site that was visited later', async () => {
  // The app was left at step 2 for another site, and come back to.
  const entries: unknown[] = [{ step: 0 }, { step: 1 }, { step: 2 }, 'another site']
  let place = 2
  const page = new EventTarget()
  const history = {
    get state() {
      return entries[place]
    },
    replaceState: (state: unknown) => void (entries[place] = state),
    go(by: number) {
      place = Math.min(place + by, entries.length - 1)
      setTimeout(() => page.dispatchEvent(Object.assign(new Event('popstate'), { state: entries[place] })))
    },
  }
  vi.stubGlobal('window', Object.assign(page, { historyAtLoad: history.state }))
  vi.stubGlobal('history', history)
  vi.stubGlobal('location', { pathname: '/', search: '' })
  onTestFinished(() => void vi.unstubAllGlobals())

  const { systemBack } = await import('./systemBack.web')
  let open = 4
  systemBack.connect({ pressBack: () => open-- > 0, canGoBack: () => open > 0, address: () => '/' })
  for (const left of [3, 2, 1]) {
    history.go(-1)
    await vi.waitFor(() => expect([open, place]).toEqual([left, 2]))
  }
})
