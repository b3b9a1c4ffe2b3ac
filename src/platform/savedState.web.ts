import { pageStorage } from './pageStorage'

const read = (key: string) => JSON.parse(pageStorage?.getItem(key) ?? 'null') as object | null

/** Stores the persisted slices in the browser. */
export const savedState = {
  getItem: async (key: string) => read(key),
  setItem: async (key: string, state: object) => pageStorage?.setItem(key, JSON.stringify(state)),
  removeItem: async (key: string) => pageStorage?.removeItem(key),

  /** All tabs share one login and what it has chosen. A tab that kept the old would restore it the next time it saves. */
  onSavedElsewhere(listener: (state: object) => void) {
    // Not the event's `newValue`: this tab may have saved since, and the last one wins in all.
    const takeOver = () => {
      const state = read('persist:root')
      if (state) listener(state)
    }
    globalThis.addEventListener?.('storage', ({ key }) => key === 'persist:root' && takeOver())
    // A page that Back brings out of the browser's cache has heard nothing meanwhile.
    globalThis.addEventListener?.('pageshow', ({ persisted }) => persisted && takeOver())
  },
}
