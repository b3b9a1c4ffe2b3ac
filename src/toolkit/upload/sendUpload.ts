import { readOutcome, type Outcome } from '@/core/api/answer'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { slot } from '@/core/slots'
import type { AppThunk } from '@/core/store/state'
import { BackgroundUploadActions } from './backgroundUpload'
import { idOf, keptLists, mediaFromRecord, mediaPart } from './mediaItems'
import type { MediaItem, MediaOwner, Upload } from './types'

const { updateUploadPercentage, uploadAccepted, uploadFailed, dropUploadsTo } = BackgroundUploadActions

/** Sends media of a record. The server deletes all that `old_image` doesn't name. */
const uploadMedia = post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)

const kindOf = ({ post_type }: MediaOwner) => slot('mediaOwners').find((byType) => post_type in byType)![post_type]!

/** What a record has at this moment: it may have changed since its form was opened, here or on another device. */
export const storedMedia = async (owner: MediaOwner): Promise<Outcome<MediaItem[]>> =>
  readOutcome(await kindOf(owner).read(owner.post_id), mediaFromRecord)

/** The server's names for what an upload has added, as far as they can be told from those of others. */
function namesOf(added: readonly MediaItem[], after: readonly MediaItem[], ...before: (string[] | undefined)[]) {
  const names = before
    .map((known) => known && after.map(idOf).filter((name) => !known.includes(name)))
    .find((ours) => ours?.length === added.length)
  return Object.fromEntries(added.map(({ uri }, place) => [uri, names?.[place] ?? '']))
}

/** Sends one upload of the queue, with all that its record has by now. */
export const sendUpload =
  (upload: Upload, signal?: AbortSignal): AppThunk =>
  async (dispatch) => {
    const { added, removed, before: atFirst, ...owner } = upload
    const stored = await storedMedia(owner)
    if (signal?.aborted) return
    const before = stored.data ?? []
    const names = stored.data?.map(idOf)
    const outcome = stored.ok
      ? await uploadMedia(
          {
            ...owner,
            ...(before.length && keptLists(before.filter((item) => !removed.includes(idOf(item))))),
            'image[]': added.map(mediaPart),
          },
          { signal, onProgress: (percent) => dispatch(updateUploadPercentage(percent)) },
        )
      : stored
    const after = outcome.failure ? null : await storedMedia(owner)
    if (signal?.aborted) return
    // The record has been deleted meanwhile, perhaps on another device.
    if (after && !after.failure && !after.data) return void dispatch(dropUploadsTo(owner))
    dispatch(outcome.ok ? uploadAccepted(namesOf(added, after?.data ?? [], names, atFirst)) : uploadFailed(names))
    if (outcome.ok) dispatch(kindOf(owner).arrived())
  }
