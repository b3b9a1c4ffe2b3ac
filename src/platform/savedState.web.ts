import type { UserState } from '@/core/userSlice'

const storage = globalThis.localStorage

/** Keeps the saved slices in the browser. */
export const savedState = {
  getItem: async (key: string) => JSON.parse(storage?.getItem(key) ?? 'null') as object | null,
  setItem: async (key: string, state: object) => storage?.setItem(key, JSON.stringify(state)),
  removeItem: async (key: string) => storage?.removeItem(key),
}

const personIn = (text: string | null) =>
  (JSON.parse(text ?? 'null') as { user?: UserState } | null)?.user?.userData?.user_id

// Tabs share one login: without this, the next thing that an older tab saves would bring a former one back.
globalThis.addEventListener?.('storage', ({ key, oldValue, newValue }) => {
  if (key === 'persist:root' && personIn(oldValue) !== personIn(newValue)) globalThis.location.reload()
})
