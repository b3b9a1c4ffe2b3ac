/** The phone's files, by their addresses. */
const files = new Map<string, Blob>()

let count = 0

/** Keeps a file, and gives its address. */
export function keepFile(content: Blob, name: string, folder = 'cache') {
  const uri = `file:///${folder}/${++count}/${name}`
  files.set(uri, content)
  return uri
}

export const fileAt = (uri: string) => files.get(uri)
export const removeFile = (uri: string) => files.delete(uri)

export function readFile(uri: string) {
  const file = files.get(uri)
  if (!file) throw new Error(`There is no file ${uri}`)
  return file
}

const shown = new Map<string, string>()

/** An address by which the page can show a file or a picture of the app's own. */
export function pageAddress(uri: string) {
  if (!uri.startsWith('file:')) return uri
  if (!shown.has(uri)) shown.set(uri, URL.createObjectURL(readFile(uri)))
  return shown.get(uri)!
}
