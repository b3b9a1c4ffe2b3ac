import { pageStorage } from './pageStorage'

const read = (key: string) => JSON.parse(pageStorage?.getItem(key) ?? 'null') as object | null

/** Stores the persisted slices in the browser. */
export const savedState = {
  getItem: async (key: string) => read(key),
  setItem: async (key: string, state: object) => pageStorage?.setItem(key, JSON.stringify(state)),
  removeItem: async (key: string) => pageStorage?.removeItem(key),

  /** All tabs share one login and what it has chosen. A tab that kept the old would restore it the next time it saves. */
  onSavedElsewhere(listener: (state: object) => void) {
    globalThis.addEventListener?.('storage', ({ key }) => {
      if (key !== 'persist:root') return
      // Not `newValue`: this tab may have saved since, and the last one wins in all.
      const state = read(key)
      if (state) listener(state)
    })
  },
}
