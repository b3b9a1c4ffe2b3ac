import type { FilePart } from '@/core/api/types'
import { lastPart } from '../rules/links'
import { fileType } from '../rules/media'
import type { MediaItem } from './types'

/**
 * A picture or video as a file of a request. That also serves a form that has to send its stored picture again: given
 * that one's address, it is downloaded when the request leaves.
 */
export function filePart({ uri, name = lastPart(uri) }: Pick<MediaItem, 'uri' | 'name'>): FilePart {
  return { uri, name, type: fileType(name) }
}
