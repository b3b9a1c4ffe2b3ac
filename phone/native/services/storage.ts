/** What the app stores: small texts in the page's own storage, and files. */
import { SharedObject } from '../../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { cacheFolder, deleteFile, documentFolder, hasFile, moveFile, pageAddress, readFile, writeFile } from '../files'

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

/** An open file. The app reads it without waiting, as a page can only read what it asks for as a text. */
class FileSystemFileHandle extends SharedObject<Record<never, never>> {
  offset = 0
  constructor(private readonly uri: string) {
    super()
  }
  get size() {
    return readFile(this.uri).size
  }
  readBytes(length: number) {
    const request = new XMLHttpRequest()
    request.open('GET', pageAddress(this.uri), false)
    request.overrideMimeType('text/plain; charset=x-user-defined')
    request.send()
    const read = request.responseText.slice(this.offset, this.offset + length)
    this.offset += read.length
    return Uint8Array.from(read, (letter) => letter.charCodeAt(0))
  }
  writeBytes(bytes: Uint8Array<ArrayBuffer>) {
    const file = readFile(this.uri)
    const end = this.offset + bytes.length
    writeFile(this.uri, new Blob([file.slice(0, this.offset), bytes, file.slice(end)], { type: file.type }))
    this.offset = end
  }
  close() {}
}

class FileSystemFile extends SharedObject<Record<never, never>> {
  constructor(public uri: string) {
    super()
  }
  async move({ uri }: { uri: string }) {
    this.uri = moveFile(this.uri, uri)
  }
  delete() {
    deleteFile(this.uri)
  }
  validatePath() {
    if (!this.uri.startsWith('file:///')) throw new Error(`Not a file's address: ${this.uri}`)
  }
  open() {
    return new FileSystemFileHandle(this.uri)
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
