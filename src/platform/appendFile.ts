import { lastingPhoto } from './lastingPhoto'

/**
 * Adds a file to a form. React Native reads it while it sends the form, so a video never fills the memory. A file on a
 * server is downloaded first. Rejects if that fails or the phone has the file no longer: an iPhone would send nothing and
 * never say so.
 */
export async function appendFile(form: FormData, field: string, file: { uri: string; name: string; type: string }) {
  const { File, Paths } = await import('expo-file-system')
  const isStored = /^https?:/i.test(file.uri)
  const uri = isStored
    ? (await File.downloadFileAsync(file.uri, Paths.cache, { idempotent: true })).uri
    : await lastingPhoto(file.uri)
  if (!uri) throw new Error(`${file.name} could not be read.`)
  // React Native passes on every property of the file, so it only gets the three that it knows.
  form.append(field, { uri, name: file.name, type: file.type } as unknown as Blob)
}
