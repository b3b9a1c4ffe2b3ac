import type { FilePart } from '@/core/api/types'
import { lastPart } from '../rules/links'
import { mediaOf, type MediaFields } from '../rules/media'
import { filePart } from './filePart'
import type { KeptMedia, MediaItem } from './types'

/** The media of a stored record, in their order, as the value of a `MediaField`. */
export const mediaFromRecord = (record: MediaFields): MediaItem[] =>
  mediaOf(record).map((media) => ({ ...media, stored: true }))

/** The server knows a file by its name, and what it doesn't have yet has an address of its own. */
export const idOf = ({ uri, stored }: MediaItem) => (stored ? lastPart(uri) : uri)

/** Names those that a record keeps: the server deletes all others. */
export function keptLists(kept: readonly MediaItem[]): KeptMedia {
  const stills = kept.flatMap(({ thumbnail }) => (thumbnail ? [{ video_thumb: lastPart(thumbnail) }] : []))
  return {
    old_image: JSON.stringify(kept.map((item) => ({ image: idOf(item) }))),
    old_video_thumb: stills.length ? JSON.stringify(stills) : '',
  }
}

/** A new picture or video. A video's still is named after it, and follows it. */
export function mediaPart(item: MediaItem): FilePart {
  const file = filePart(item)
  if (!item.thumbnail) return file
  const still = filePart({ uri: item.thumbnail, name: `thumb-${file.name.split('.')[0]}.jpg` })
  return { ...file, followedBy: { 'video_thumb[]': still } }
}
