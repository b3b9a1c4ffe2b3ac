import { pageStorage } from './pageStorage'

export const deviceStorage = {
  read: async (key: string) => pageStorage?.getItem(key) ?? null,
  /** Fails where the page may keep nothing. */
  write: async (key: string, text: string) => pageStorage!.setItem(key, text),
}
