import { BackgroundUploadActions } from '@/toolkit/upload/backgroundUpload'
import type { MediaUpload } from '@/toolkit/upload/types'
import { codeOf, type KindIn } from './kinds'

/** Sends the `upload` of `splitMedia` in the background. Dispatch it once the item is saved. */
export const queueMedia = (kind: KindIn<'UploadPostType'>, id: string, upload: MediaUpload) =>
  BackgroundUploadActions.addVideoUploadData({ post_id: id, post_type: codeOf('UploadPostType', kind), ...upload })
