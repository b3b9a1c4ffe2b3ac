import { baseAddress, services } from '@/core/config'
import { parseJSONList, parseObjectToArray } from './json'
import { lastPart } from './links'

/** Where records name their pictures and videos. */
export interface MediaFields {
  path_images?: unknown
  product_image?: unknown
  image?: unknown
  /** JSON text of the stills that belong to the videos. */
  video_thumb?: string | null
}

export interface Media {
  uri: string
  video: boolean
  /** A still of the video. */
  thumbnail?: string
}

const fileTypes: Record<string, string> = {
  jpg: 'image/jpeg',
  mov: 'video/quicktime',
  mp4: 'video/mp4',
  webm: 'video/webm',
  mkv: 'video/x-matroska',
}

const extension = (path: string) => path.slice(path.lastIndexOf('.') + 1).toLowerCase()

/** The content type of a picture or video, from its name. */
export const fileType = (name: string): string => fileTypes[extension(name)] ?? `image/${extension(name)}`

export const isVideo = (path: string): boolean => fileType(path).startsWith('video/')

export const longestVideoSeconds = 30

/** A camera that stops at the limit records a few frames more. */
export const isVideoTooLong = (seconds: number) => seconds > longestVideoSeconds + 0.1

/** The full address of a file that a record may name without its folder. */
export const mediaAddress = (path: string): string =>
  /^([a-z][a-z\d+.-]*:|\/)/i.test(path) ? path : services.uploads + path

/** The id under which the app has sent a photo or video: its own name for the file begins with it, and so does the server's. */
export const sentId = (name: string) => /^media-[\da-z]{7}(?=[.-])/.exec(name)?.[0]

/** By what a record's file is known, whatever has become of the answer to its upload. */
export const fileId = (name: string) => sentId(name) ?? name

/** The name that a video shares with its still: without folder, mark and everything from the first dot on. */
const baseName = (path: string) => path.slice(path.lastIndexOf('/') + 1).replace(/^thumb-|\..*$/g, '')

/** Where the server keeps the stills that a record names without their folder, unless it is that of products. */
const stillsFolders: Record<string, string | undefined> = { post: 'story', event: 'deals', deal: 'deals' }

/** The still that belongs to one of a record's videos. */
function thumbnailOf(record: MediaFields, kind: string, path: string): string | undefined {
  if (!isVideo(path)) return undefined
  const stills = parseJSONList<{ video_thumb?: string } | null>(record.video_thumb)
  const still = stills.find((one) => one?.video_thumb && baseName(one.video_thumb) === baseName(path))?.video_thumb
  if (!still || still.includes('/')) return still && mediaAddress(still)
  return `${baseAddress()}/assets/upload/${stillsFolders[kind] ?? 'product'}/video_thumb/${still}`
}

/** One address, a list of them, a record of numbered ones, or a file with its address. */
function pathsOf(field: unknown): string[] {
  if (typeof field === 'string') return field ? [field] : []
  if (typeof field !== 'object' || field === null) return []
  return 'uri' in field ? pathsOf(field.uri) : parseObjectToArray(field as Record<string, unknown>).flatMap(pathsOf)
}

/**
 * The pictures and videos of a record, in order. `kind` is that of its thing: an order's is a product. One that was sent twice
 * counts once: an existing server has it twice until the next edit.
 */
export function mediaOf(record: MediaFields, kind = 'product'): Media[] {
  const fields = [record.path_images, record.product_image, record.image].map(pathsOf)
  const paths = fields.find((some) => some.length > 0) ?? []
  const byId = new Map(paths.map((path) => [sentId(lastPart(path)) ?? path, path]))
  return Array.from(byId.values(), (path) => ({
    uri: mediaAddress(path),
    video: isVideo(path),
    thumbnail: thumbnailOf(record, kind, path),
  }))
}
