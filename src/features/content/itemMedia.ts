import type { Outcome } from '@/core/api/answer'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { MediaFields } from '@/toolkit/rules/media'
import { BackgroundUploadActions, isTakenOver, progressOf, uploadsTo } from '@/toolkit/upload/backgroundUpload'
import { idOf, keptLists, mediaFromRecord } from '@/toolkit/upload/mediaItems'
import { storedMedia } from '@/toolkit/upload/sendUpload'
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
    return [...mediaFromRecord(record).filter(stays), ...uploads.flatMap(({ added }) => added)]
  }

/**
 * What a save does about the media of its draft. `withEdit` sends an edit with the list of those that the item keeps, which
 * is made at that moment, and `follow` sends the new ones in the background: dispatch it once the item is saved. An edit
 * that adds some names what it keeps there, so nothing goes before its replacement has arrived.
 */
export const mediaToSave =
  (kind: KindWithMedia, now: readonly MediaItem[], { mediaBefore }: MediaDraft) =>
  (dispatch: AppDispatch, getState: () => AppState) => {
    const uploads = () => getState().backgroundUpload
    const added = now.filter((item) => !item.stored && !isTakenOver(uploads(), item))
    let removed = mediaBefore.filter(({ uri }) => !now.some((item) => item.uri === uri)).map(idOf)

    return {
      async withEdit<Saved>(id: string, send: (kept: KeptMedia) => Promise<Outcome<Saved>>): Promise<Outcome<Saved>> {
        if (added.length || !mediaBefore.length) return send({})
        const stored = await storedMedia(ownerOf(kind, id))
        if (!stored.data) return { ...stored, ok: false, data: null }
        const { arrived } = uploads()
        const leaving = uploadsTo(uploads(), ownerOf(kind, id)).flatMap((upload) => upload.removed)
        const names = [...removed.map((one) => arrived[one] ?? one), ...leaving]
        const kept = stored.data.filter((item) => !names.includes(idOf(item)))
        // Those that are to replace the last ones are still on their way.
        if (!kept.length && now.length) return send({})
        removed = removed.filter((one) => progressOf(uploads(), one) !== undefined)
        return send(keptLists(kept))
      },
      follow(id: string) {
        if (added.length || removed.length)
          dispatch(BackgroundUploadActions.addVideoUploadData({ ...ownerOf(kind, id), added, removed }))
      },
    }
  }
