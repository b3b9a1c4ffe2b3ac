const storage = globalThis.localStorage

/** Keeps the saved slices in the browser. */
export const savedState = {
  getItem: async (key: string) => JSON.parse(storage?.getItem(key) ?? 'null') as object | null,
  setItem: async (key: string, state: object) => storage?.setItem(key, JSON.stringify(state)),
  removeItem: async (key: string) => storage?.removeItem(key),
}
