import type { UnknownAction } from '@reduxjs/toolkit'
import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { Media } from '../rules/media'

/** A picture or video in a form. It knows what it is, since a browser's addresses don't tell. */
export interface MediaItem extends Media {
  /** The file's name, where the address doesn't contain it. */
  name?: string
  /** The server has it already. */
  stored?: boolean
}

/** What an edited record keeps, as JSON: `[{ image }]` and `[{ video_thumb }]`, each with a file's name. */
export type KeptMedia = { old_image?: string; old_video_thumb?: string }

/** New pictures and videos. The n-th still belongs to the n-th video. */
export type MediaUpload = KeptMedia & { 'image[]'?: FilePart[]; 'video_thumb[]'?: FilePart[] }

/** The same for a record that is already saved. `post_type` is the `UploadPostType` of its kind. */
export type UploadRecord = MediaUpload & { post_id: string; post_type: string }

declare module '@/core/api/types' {
  interface Contracts {
    [feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD]: { fields: UploadRecord }
  }
}

declare module '@/core/slots' {
  interface Slots {
    /** By `post_type`: what makes a kind's lists and pages load again, once the media of one of its records have arrived. */
    afterUpload: Record<string, () => UnknownAction>
  }
}
