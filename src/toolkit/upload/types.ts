import type { UnknownAction } from '@reduxjs/toolkit'
import type { Outcome } from '@/core/api/answer'
import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { Media, MediaFields } from '../rules/media'

/** A picture or video in a form. It knows what it is, since a browser's addresses don't tell. */
export interface MediaItem extends Media {
  /** The file's name, where the address doesn't contain it. */
  name?: string
  /** The server has it already. */
  stored?: boolean
}

/** The draft of a form with media. Its own field holds them as they are now. */
export interface MediaDraft {
  /** Those with which its edit began. Whatever has gone since, this person has removed. */
  mediaBefore: MediaItem[]
}

/** A saved record that media belong to. `post_type` is the `UploadPostType` of its kind. */
export type MediaOwner = { post_id: string; post_type: '1' | '2' | '3' | '4' }

/** What one save has changed of a record's media, on its way or waiting for a retry. */
export interface Upload extends MediaOwner {
  added: MediaItem[]
  /** What leaves the record as these arrive, by `idOf`. It may not have got there at all. */
  removed: string[]
}

/** What an edited record keeps, as JSON: `[{ image }]` and `[{ video_thumb }]`, each with a file's name. */
export type KeptMedia = { old_image?: string; old_video_thumb?: string }

/** New pictures and videos. The n-th still belongs to the n-th video. */
type MediaFiles = { 'image[]'?: FilePart[]; 'video_thumb[]'?: FilePart[] }

declare module '@/core/api/types' {
  interface Contracts {
    [feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD]: { fields: MediaOwner & KeptMedia & MediaFiles }
  }
}

declare module '@/core/slots' {
  interface Slots {
    /** By `post_type`: how to read a record's media, and what makes its lists and pages load again once some have arrived. */
    mediaOwners: {
      [Type in MediaOwner['post_type']]?: {
        read: (id: string) => Promise<Outcome<MediaFields>>
        arrived: () => UnknownAction
      }
    }
  }
}
