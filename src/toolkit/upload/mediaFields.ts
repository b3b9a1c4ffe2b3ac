import type { FilePart } from '@/core/fields'
import { fileType } from '../media'

/** A picture or video that somebody has just chosen. */
export interface NewMedia {
  uri: string
  /** Where the address says nothing of the file, as in browsers. */
  name?: string
  /** The still that stands for a video. */
  thumbnail?: string
}

const nameOf = ({ uri, name }: NewMedia) => name ?? uri.slice(uri.lastIndexOf('/') + 1)

export function filePart(media: NewMedia): FilePart {
  const name = nameOf(media)
  return { uri: media.uri, name, type: fileType(name) }
}

/** The fields in which new media travel. A video's still bears its name. */
export function mediaFields(media: NewMedia[]) {
  const stills = media.flatMap((one) =>
    one.thumbnail ? [filePart({ uri: one.thumbnail, name: `thumb-${nameOf(one).replace(/\..*$/, '')}.jpg` })] : [],
  )
  return { 'image[]': media.map(filePart), 'video_thumb[]': stills }
}
