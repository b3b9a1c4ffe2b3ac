import { pageStorage } from './pageStorage'

/** Stores the persisted slices in the browser. */
export const savedState = {
  getItem: async (key: string) => JSON.parse(pageStorage?.getItem(key) ?? 'null') as object | null,
  setItem: async (key: string, state: object) => pageStorage?.setItem(key, JSON.stringify(state)),
  removeItem: async (key: string) => pageStorage?.removeItem(key),
}

const userIdIn = (text: string | null) =>
  (JSON.parse(text ?? 'null') as { user?: { userData: { user_id: string } | null } } | null)?.user?.userData?.user_id

// All tabs share one login. A tab that kept the old one would restore it the next time it saves its state.
globalThis.addEventListener?.('storage', ({ key, oldValue, newValue }) => {
  if (key === 'persist:root' && userIdIn(oldValue) !== userIdIn(newValue)) globalThis.location.reload()
})
