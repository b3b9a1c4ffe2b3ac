import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'

/** The kind of record that the media belong to. */
export enum UploadPostType {
  story = 1,
  event,
  deal,
  product,
}

/** The new pictures and videos of a record that is already saved. */
export type UploadRecord = {
  post_id: string
  post_type: UploadPostType
  'image[]'?: FilePart[]
  'video_thumb[]'?: FilePart[]
  /** When a record is edited: the media and the stills that it keeps, as JSON. */
  old_image?: string
  old_video_thumb?: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD]: { fields: UploadRecord }
  }
}
