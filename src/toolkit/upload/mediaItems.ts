import type { FilePart } from '@/core/api/types'
import { shortFor } from '@/core/shortFor'
import { lastPart } from '../rules/links'
import { fileId, mediaOf, type MediaFields } from '../rules/media'
import { filePart } from './filePart'
import type { KeptMedia, MediaItem } from './types'

/** The media of a stored record, in their order, as the value of a `MediaField`. */
export const mediaFromRecord = (record: MediaFields, kind?: string): MediaItem[] =>
  mediaOf(record, kind).map((media) => ({ ...media, stored: true }))

/** The same for a photo on this device and for what the server has of it. An update of the app may move a phone's files. */
export const idOf = ({ uri, stored }: MediaItem) =>
  stored ? fileId(lastPart(uri)) : `media-${shortFor(uri.startsWith('file:') ? lastPart(uri) : uri)}`

/** Names those that a record keeps: the server deletes all others. */
export function keptLists(kept: readonly MediaItem[]): KeptMedia {
  const stills = kept.flatMap(({ thumbnail }) => (thumbnail ? [{ video_thumb: lastPart(thumbnail) }] : []))
  return {
    old_image: JSON.stringify(kept.map(({ uri }) => ({ image: lastPart(uri) }))),
    old_video_thumb: stills.length ? JSON.stringify(stills) : '',
  }
}

/**
 * A new picture or video, under its id. A video's still is named after it, and follows it. On an existing server, the name may
 * stand in the file's address as it is. Earlier versions of the app look for the type behind its first dot: with a second one,
 * they take a video for a picture.
 */
export function mediaPart(item: MediaItem): FilePart {
  const file = filePart(item)
  const name = `${idOf(item)}-${file.name}`.replace(/\.(?=.*\.)|[^\w.-]/g, '-')
  const part = { ...file, name }
  if (!item.thumbnail) return part
  const still = `thumb-${name.split('.')[0]}.jpg`
  return { ...part, followedBy: { 'video_thumb[]': filePart({ uri: item.thumbnail, name: still }) } }
}
