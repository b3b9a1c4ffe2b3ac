import { readOutcome, unanswered, type Outcome } from '@/core/api/answer'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { noReason, reportFailure } from '@/core/api/requestProblems'
import { slot } from '@/core/slots'
import type { AppThunk } from '@/core/store/state'
import { BackgroundUploadActions } from './backgroundUpload'
import { idOf, keptLists, mediaFromRecord, mediaPart } from './mediaItems'
import type { MediaItem, MediaOwner, Upload } from './types'

const { updateUploadPercentage, uploadAccepted, uploadFailed, dropUploadsTo } = BackgroundUploadActions

/** Sends media of a record. The server deletes all that `old_image` doesn't name. */
const uploadMedia = post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, { repeats: false })

const kindOf = ({ post_type }: MediaOwner) => slot('mediaOwners').find((byType) => post_type in byType)![post_type]!

/**
 * What a record has at this moment: it may have changed since its form was opened, here or on another device. Null if it is gone,
 * which a refusal without a reason doesn't say.
 */
export async function storedMedia(owner: MediaOwner): Promise<Outcome<MediaItem[]>> {
  const stored = readOutcome(await kindOf(owner).read(owner.post_id), mediaFromRecord)
  if (stored.ok || stored.message !== noReason) return stored
  return unanswered('status', reportFailure('status', {}))
}

/** Sends one upload of the queue, with all that its record has by now. */
export const sendUpload =
  (upload: Upload, signal?: AbortSignal): AppThunk =>
  async (dispatch) => {
    const { added, removed, post_id, post_type } = upload
    const owner: MediaOwner = { post_id, post_type }
    const { data: before, failure } = await storedMedia(owner)
    if (signal?.aborted) return
    if (failure) return void dispatch(uploadFailed())
    // The record has been deleted meanwhile, perhaps on another device.
    if (!before) return void dispatch(dropUploadsTo(owner))
    const known = before.map(idOf)
    const kept = before.filter((item) => !removed.includes(idOf(item)))
    // After a lost answer, all of it may be there already. An existing server would add it once more.
    const missing = added.filter((item) => !known.includes(idOf(item)))
    const isDone = !missing.length && kept.length === before.length
    const { ok } = isDone
      ? { ok: true }
      : await uploadMedia(
          { ...owner, ...(before.length && keptLists(kept)), 'image[]': missing.map(mediaPart) },
          { signal, onProgress: (percent) => dispatch(updateUploadPercentage(percent)) },
        )
    if (signal?.aborted) return
    dispatch(ok ? uploadAccepted() : uploadFailed())
    if (ok) dispatch(kindOf(owner).arrived())
  }
