import { phone } from './phone'

/** The app asks for its files without waiting, so they lie in memory, and a copy outlives the app. */
const { files } = phone

const answerTo = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

async function openCopy() {
  const request = indexedDB.open('phone')
  request.onupgradeneeded = () => request.result.createObjectStore('files')
  return answerTo(request)
}

const copy = openCopy()
const inCopy = async (mode: IDBTransactionMode) => (await copy).transaction('files', mode).objectStore('files')

/** The files of earlier starts are there. */
export const filesRead = (async () => {
  const kept = await inCopy('readonly')
  const [addresses, contents] = await Promise.all([answerTo(kept.getAllKeys()), answerTo(kept.getAll())])
  addresses.forEach((address, place) => files.set(String(address), contents[place]))
})()

export const cacheFolder = 'file:///data/cache'
export const documentFolder = 'file:///data/documents'

export function writeFile(uri: string, content: Blob) {
  files.set(uri, content)
  void inCopy('readwrite').then((kept) => kept.put(content, uri))
  return uri
}

/** Keeps a file under a new name, as the libraries do, and gives its address. */
export const keepFile = (content: Blob, ending: string, folder = cacheFolder) =>
  writeFile(`${folder}/${crypto.randomUUID()}.${ending}`, content)

export function deleteFile(uri: string) {
  if (!files.delete(uri)) throw new Error(`uri '${uri}' does not exist`)
  void inCopy('readwrite').then((kept) => kept.delete(uri))
}

export function moveFile(uri: string, folder: string) {
  const moved = writeFile(`${folder.replace(/\/$/, '')}/${uri.split('/').at(-1)}`, readFile(uri))
  deleteFile(uri)
  return moved
}

export const hasFile = (uri: string) => files.has(uri)

export function readFile(uri: string) {
  const file = files.get(uri)
  if (!file) throw new Error(`There is no file ${uri}`)
  return file
}

const shown = new Map<string, string>()

/** An address by which the page can show a file, or something from the net. There is nothing at any other. */
export function pageAddress(uri: string) {
  if (/^(https?|data):/.test(uri)) return uri
  if (!hasFile(uri)) return 'data:,'
  if (!shown.has(uri)) shown.set(uri, URL.createObjectURL(readFile(uri)))
  return shown.get(uri)!
}
