import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { sessionBegan, sessionEnded } from '@/core/session/session'
import { idOf } from './mediaItems'
import type { MediaItem, MediaOwner, Upload } from './types'

interface BackgroundUploadState {
  /** The upload under way. */
  apiUploadData: Upload | null
  waiting: Upload[]
  /** Kept until somebody presses "Retry". */
  failed: Upload[]
  /** What has got to its record, by the address on this device. */
  arrived: Record<string, true>
  /** Percentage of the upload under way. */
  uploadProgress: number
  /** New records can't be created meanwhile. */
  isUploading: boolean
  /** What was open when the server ended a login, or the phone the app, waits for the same person. */
  interrupted: Interrupted
}

export type Interrupted = Record<string, Pick<BackgroundUploadState, 'waiting' | 'arrived'>>

const initialState: BackgroundUploadState = {
  apiUploadData: null,
  waiting: [],
  failed: [],
  arrived: {},
  uploadProgress: 0,
  isUploading: false,
  interrupted: {},
}

/** Starts the next waiting upload, unless one is under way. */
function startNext(state: BackgroundUploadState) {
  if (state.apiUploadData) return
  state.apiUploadData = state.waiting.shift() ?? null
  state.isUploading = state.apiUploadData !== null
  state.uploadProgress = 0
}

/** All that has not arrived yet. */
export const openUploads = ({ failed, apiUploadData, waiting }: BackgroundUploadState) => [
  ...failed,
  ...(apiUploadData ? [apiUploadData] : []),
  ...waiting,
]

export const uploadsTo = (state: BackgroundUploadState, { post_id, post_type }: MediaOwner) =>
  openUploads(state).filter((upload) => upload.post_id === post_id && upload.post_type === post_type)

/** How far the upload of an item is. Undefined if it isn't on its way. */
export function progressOf({ apiUploadData, waiting, failed, uploadProgress }: BackgroundUploadState, uri: string) {
  const isIn = (upload: Upload | null) => upload?.added.some((item) => item.uri === uri)
  if (failed.some(isIn)) return 'failed'
  if (isIn(apiUploadData)) return uploadProgress
  return waiting.some(isIn) ? 0 : undefined
}

/** Whether it has been taken over from a form. What was dismissed is new again, should a form still hold it. */
export const isTakenOver = (state: BackgroundUploadState, { uri }: MediaItem) =>
  uri in state.arrived || progressOf(state, uri) !== undefined

/** With what is open now, as if the session of this person ended. */
export const interruptedWith = (state: BackgroundUploadState, user_id: string): Interrupted => ({
  ...state.interrupted,
  [user_id]: { waiting: openUploads(state), arrived: state.arrived },
})

function goOn(state: BackgroundUploadState, user_id: string) {
  const { waiting = [], arrived } = state.interrupted[user_id] ?? {}
  state.waiting.push(...waiting)
  Object.assign(state.arrived, arrived)
  delete state.interrupted[user_id]
  startNext(state)
}

function dropUploads(state: BackgroundUploadState, dropped: readonly Upload[]) {
  const goesOn = (upload: Upload) => !dropped.includes(upload)
  state.failed = state.failed.filter(goesOn)
  state.waiting = state.waiting.filter(goesOn)
  if (state.apiUploadData && !goesOn(state.apiUploadData)) state.apiUploadData = null
}

const slice = createSlice({
  name: 'backgroundUpload',
  initialState,
  reducers: {
    /**
     * Queues what has changed of a saved record's media. What is removed before it has arrived isn't sent any more: an upload
     * that loses some while it is under way starts again. It leaves the record all the same, since it may just have got there.
     */
    addVideoUploadData: (state, { payload }: PayloadAction<Upload>) => {
      const uploads = uploadsTo(state, payload)
      for (const upload of uploads) {
        const added = upload.added.filter((item) => !payload.removed.includes(idOf(item)))
        if (added.length < upload.added.length) upload.added = added
      }
      const emptied = uploads.filter(({ added }) => !added.length)
      const removed = [...payload.removed, ...emptied.flatMap((upload) => upload.removed)]
      dropUploads(state, emptied)

      // A removal alone goes with what is still on its way there, which may be all that the record will have.
      const last = payload.added.length ? undefined : uploadsTo(state, payload).at(-1)
      if (last) last.removed.push(...removed)
      else state.waiting.push({ ...payload, removed })
      startNext(state)
    },
    updateUploadPercentage: (state, { payload }: PayloadAction<number>) => void (state.uploadProgress = payload),
    uploadAccepted: (state) => {
      for (const { uri } of state.apiUploadData?.added ?? []) state.arrived[uri] = true
      state.apiUploadData = null
      startNext(state)
    },
    uploadFailed: (state) => {
      if (state.apiUploadData) state.failed.push(state.apiUploadData)
      state.apiUploadData = null
      startNext(state)
    },
    /** For a record that has been deleted. */
    dropUploadsTo: (state, { payload: owner }: PayloadAction<MediaOwner>) => {
      dropUploads(state, uploadsTo(state, owner))
      startNext(state)
    },
    retryUploads: (state) => {
      state.waiting.push(...state.failed.splice(0))
      startNext(state)
    },
    dropFailedUploads: (state) => void (state.failed = []),
    /** Those of whoever is logged in. */
    dropAllUploads: ({ interrupted }) => ({ ...initialState, interrupted }),
    /** For those that were open when the app ended. */
    resumeUploads: (state, { payload }: PayloadAction<{ interrupted: Interrupted; user_id?: string }>) => {
      Object.assign(state.interrupted, payload.interrupted)
      if (payload.user_id) goOn(state, payload.user_id)
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(sessionEnded, (state, { payload: user_id }) => ({
        ...initialState,
        interrupted: interruptedWith(state, user_id),
      }))
      .addCase(sessionBegan, (state, { payload: user_id }) => goOn(state, user_id)),
})

declare module '@/core/store/state' {
  interface AppState {
    backgroundUpload: BackgroundUploadState
  }
}

export const backgroundUploadReducer = slice.reducer
export const BackgroundUploadActions = slice.actions
