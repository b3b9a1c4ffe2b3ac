/** A stored file's copy on the device. */
async function download(address: string) {
  const { File, Paths } = await import('expo-file-system')
  return (await File.downloadFileAsync(address, Paths.cache, { idempotent: true })).uri
}

/**
 * Adds a file to a form. React Native reads it while it sends the form, so a video never fills the memory. A file on a
 * server is downloaded first; rejects if that fails.
 */
export async function appendFile(form: FormData, field: string, file: { uri: string; name: string; type: string }) {
  const uri = /^https?:/i.test(file.uri) ? await download(file.uri) : file.uri
  // React Native passes on every property of the file, so it only gets the three that it knows.
  form.append(field, { uri, name: file.name, type: file.type } as unknown as Blob)
}
