/** What the app stores: small texts in the page's own storage, and files. */
import { SharedObject } from '../../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { cacheFolder, deleteFile, documentFolder, hasFile, moveFile, readFile, writeFile } from '../files'
import { pause } from '../pause'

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

class FileSystemFileHandle extends SharedObject<Record<never, never>> {
  offset = 0
  private isClosed = false
  constructor(private readonly uri: string) {
    super()
  }
  get size() {
    return readFile(this.uri).size
  }
  /** Reads and writes wait for their turn, and a file that is closed by then refuses them. */
  private async turn() {
    await pause(5)
    if (this.isClosed) throw new Error('The file handle is closed')
  }
  async readBytes(length: number) {
    await this.turn()
    const read = await readFile(this.uri)
      .slice(this.offset, this.offset + length)
      .arrayBuffer()
    this.offset += read.byteLength
    return new Uint8Array(read)
  }
  async writeBytes(bytes: Uint8Array<ArrayBuffer>) {
    await this.turn()
    const file = readFile(this.uri)
    const end = this.offset + bytes.length
    writeFile(this.uri, new Blob([file.slice(0, this.offset), bytes, file.slice(end)], { type: file.type }))
    this.offset = end
  }
  close() {
    this.isClosed = true
  }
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
