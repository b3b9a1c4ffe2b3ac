/** What the app stores: small texts in the page's own storage, and files. */
import { SharedObject } from '../../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { cacheFolder, documentFolder, hasFile, moveFile, readFile, writeFile } from '../files'

type Done<Result = void> = (errors: null, result?: Result) => void

export const reactModules = {
  RNCAsyncStorage: {
    multiGet(keys: string[], done: Done<[string, string | null][]>) {
      const found = keys.map((key): [string, string | null] => [key, localStorage.getItem(key)])
      setTimeout(() => done(null, found))
    },
    multiSet(entries: [string, string][], done: Done) {
      for (const [key, value] of entries) {
        if (typeof value !== 'string') throw new TypeError(`The storage takes texts only, not ${typeof value}: ${key}`)
        localStorage.setItem(key, value)
      }
      setTimeout(() => done(null))
    },
    multiRemove(keys: string[], done: Done) {
      keys.forEach((key) => localStorage.removeItem(key))
      setTimeout(() => done(null))
    },
  },
}

const inKeychain = (name: string) => `keychain:${name}`

class FileSystemFile extends SharedObject<Record<never, never>> {
  constructor(public uri: string) {
    super()
  }
  async move({ uri }: { uri: string }) {
    this.uri = moveFile(this.uri, uri)
  }
  validatePath() {
    if (!this.uri.startsWith('file:///')) throw new Error(`Not a file's address: ${this.uri}`)
  }
  get exists() {
    return hasFile(this.uri)
  }
  get size() {
    return this.exists ? readFile(this.uri).size : null
  }
}

async function download(address: string, { uri }: { uri: string }, { idempotent = false } = {}) {
  const response = await fetch(address)
  if (!response.ok) throw new Error(`Unable to download a file: response has status: ${response.status}`)
  const name = new URL(address).pathname.split('/').at(-1)
  const file = `${uri.replace(/\/$/, '')}/${name}`
  if (hasFile(file) && !idempotent) throw new Error('Destination already exists')
  return writeFile(file, await response.blob())
}

export const expoModules = {
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => localStorage.getItem(inKeychain(key)),
    setValueWithKeyAsync: async (value: string, key: string) => localStorage.setItem(inKeychain(key), value),
    deleteValueWithKeyAsync: async (key: string) => localStorage.removeItem(inKeychain(key)),
  },
  FileSystem: {
    FileSystemFile,
    FileSystemDirectory: FileSystemFile,
    cacheDirectory: cacheFolder,
    documentDirectory: documentFolder,
    downloadFileAsync: download,
  },
}
