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

function fileParts(added: MediaItem[]): MediaUpload {
  // A still is named after its video.
  const stills = added.flatMap((item) =>
    item.thumbnail ? [filePart({ uri: item.thumbnail, name: `thumb-${filePart(item).name.split('.')[0]}.jpg` })] : [],
  )
  return { 'image[]': added.map(filePart), 'video_thumb[]': stills }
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
  return added.length ? { withSave: {}, upload: { ...kept, ...fileParts(added) } } : { withSave: kept, upload: null }
}
