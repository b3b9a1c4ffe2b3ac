import type { FilePart } from '@/core/api/types'
import { lastPart } from '../rules/links'
import { mediaOf, type MediaFields } from '../rules/media'
import { filePart } from './filePart'
import type { KeptMedia, MediaItem, MediaUpload } from './types'

/** The media of a stored record, in their order, as the value of a `MediaField`. */
export const mediaFromRecord = (record: MediaFields): MediaItem[] =>
  mediaOf(record).map((media) => ({ ...media, stored: true }))

function keptLists(kept: MediaItem[]): KeptMedia {
  const stills = kept.flatMap(({ thumbnail }) => (thumbnail ? [{ video_thumb: lastPart(thumbnail) }] : []))
  return {
    old_image: JSON.stringify(kept.map(({ uri }) => ({ image: lastPart(uri) }))),
    old_video_thumb: stills.length ? JSON.stringify(stills) : '',
  }
}

/** A video's still is named after it, and follows it. */
function withStill(item: MediaItem): FilePart {
  const file = filePart(item)
  if (!item.thumbnail) return file
  const still = filePart({ uri: item.thumbnail, name: `thumb-${file.name.split('.')[0]}.jpg` })
  return { ...file, followedBy: { 'video_thumb[]': still } }
}

/**
 * What a form sends of its media: `withSave` goes into the request that saves the record, and `upload`, if there is one,
 * follows in the background. An edit names what it keeps in the last of the two, so nothing goes before its
 * replacement has arrived.
 */
export function splitMedia(
  items: MediaItem[],
  { isEdit }: { isEdit: boolean },
): { withSave: KeptMedia; upload: MediaUpload | null } {
  const kept = isEdit ? keptLists(items.filter(({ stored }) => stored)) : {}
  const added = items.filter(({ stored }) => !stored)
  return added.length
    ? { withSave: {}, upload: { ...kept, 'image[]': added.map(withStill) } }
    : { withSave: kept, upload: null }
}
