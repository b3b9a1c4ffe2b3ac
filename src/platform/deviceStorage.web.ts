export const deviceStorage = {
  read: async (key: string) => globalThis.localStorage?.getItem(key) ?? null,
  write: async (key: string, text: string) => globalThis.localStorage?.setItem(key, text),
}
