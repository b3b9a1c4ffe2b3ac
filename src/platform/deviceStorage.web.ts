import { pageStorage } from './pageStorage'

export const deviceStorage = {
  read: async (key: string) => pageStorage?.getItem(key) ?? null,
  write: async (key: string, text: string) => pageStorage?.setItem(key, text),
}
