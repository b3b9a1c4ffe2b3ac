import type { FilePart } from '@/core/api/types'
import { fileType } from '../rules/media'

/** A picture or video that somebody has just chosen. */
export interface NewMedia {
  uri: string
  /** Set where the address doesn't contain the file's name, as in browsers. */
  name?: string
  /** Address of a still image, for videos. */
  thumbnail?: string
}

const nameOf = ({ uri, name }: NewMedia) => name ?? uri.slice(uri.lastIndexOf('/') + 1)

export function filePart(media: NewMedia): FilePart {
  const name = nameOf(media)
  return { uri: media.uri, name, type: fileType(name) }
}

/** The form fields for new media. A still is named after its video. */
export function mediaFields(media: NewMedia[]) {
  const stills = media.flatMap((one) =>
    one.thumbnail ? [filePart({ uri: one.thumbnail, name: `thumb-${nameOf(one).replace(/\..*$/, '')}.jpg` })] : [],
  )
  return { 'image[]': media.map(filePart), 'video_thumb[]': stills }
}
