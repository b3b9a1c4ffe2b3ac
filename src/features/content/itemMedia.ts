import { unanswered, type Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { MediaFields } from '@/toolkit/rules/media'
import { BackgroundUploadActions, isTakenOver, progressOf, uploadsTo } from '@/toolkit/upload/backgroundUpload'
import { idOf, keptLists, mediaFromRecord } from '@/toolkit/upload/mediaItems'
import { storedMedia } from '@/toolkit/upload/sendUpload'
import { tellUploading } from '@/toolkit/upload/tellUploading'
import type { KeptMedia, MediaDraft, MediaItem } from '@/toolkit/upload/types'
import { codeOf, type KindIn } from './kinds'

type KindWithMedia = KindIn<'UploadPostType'>

const ownerOf = (kind: KindWithMedia, post_id: string) => ({ post_id, post_type: codeOf('UploadPostType', kind) })

/** The media of an item with which its edit begins: as they will be once all that is on its way has arrived. */
export const mediaToEdit =
  (kind: KindWithMedia, id: string, record: MediaFields) =>
  (_: AppDispatch, getState: () => AppState): MediaItem[] => {
    const uploads = uploadsTo(getState().backgroundUpload, ownerOf(kind, id))
    const stays = (item: MediaItem) => !uploads.some(({ removed }) => removed.includes(idOf(item)))
    return [...mediaFromRecord(record, kind).filter(stays), ...uploads.flatMap(({ added }) => added)]
  }

/** For an item that has been deleted: what is still on its way there is given up. */
export const dropMedia = (kind: KindWithMedia, id: string) => BackgroundUploadActions.dropUploadsTo(ownerOf(kind, id))

/**
 * What a save does about the media of its draft. `withEdit` sends an edit with the list of those that the item keeps, made at
 * that moment: an existing server deletes all others. `follow` sends the rest in the background: call it once the item is
 * saved. What is removed stays until its replacement has arrived.
 */
export const mediaToSave =
  (kind: KindWithMedia, now: readonly MediaItem[], { mediaBefore }: MediaDraft) =>
  (dispatch: AppDispatch, getState: () => AppState) => {
    const uploads = () => getState().backgroundUpload
    const added = now.filter((item) => !item.stored && !isTakenOver(uploads(), item))
    let isListSent = false

    const staying = now.map(idOf)
    const removed = mediaBefore.filter((item) => !staying.includes(idOf(item)))

    return {
      holdsPhotos: added.length > 0,
      async withEdit<Saved>(id: string, send: (kept: KeptMedia) => Promise<Outcome<Saved>>): Promise<Outcome<Saved>> {
        const owner = ownerOf(kind, id)
        const { failed } = uploads()
        const open = uploadsTo(uploads(), owner)
        if (open.some((upload) => !failed.includes(upload))) {
          // No list can name what arrives before it does. The local back-end keeps all without one.
          if (client.remembersAttempts()) return send({})
          tellUploading()
          return unanswered('cancelled')
        }

        const stored = await storedMedia(owner)
        if (stored.failure) return { ...stored, data: null }
        // If the item is gone, the edit itself will tell.
        const before = stored.data ?? mediaBefore.filter((item) => item.stored)
        const gone = [...removed.map(idOf), ...open.flatMap((upload) => upload.removed)]
        const left = before.filter((item) => !gone.includes(idOf(item)))
        // Or all that is left has failed so far.
        const awaitsOthers = added.length > 0 || (!left.length && now.length > 0)
        isListSent = !awaitsOthers
        return send(before.length ? keptLists(awaitsOthers ? before : left) : {})
      },
      follow(id: string) {
        const left = removed.filter(({ uri }) => !isListSent || progressOf(uploads(), uri) !== undefined).map(idOf)
        if (added.length || left.length)
          dispatch(BackgroundUploadActions.addVideoUploadData({ ...ownerOf(kind, id), added, removed: left }))
      },
    }
  }
