import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { UploadRecord } from './types'

interface BackgroundUploadState {
  /** The upload under way. */
  apiUploadData: UploadRecord | null
  waiting: UploadRecord[]
  /** Kept until somebody presses "Retry". */
  failed: UploadRecord[]
  /** Percentage of the upload under way. */
  uploadProgress: number
  /** New records can't be created meanwhile. */
  isUploading: boolean
}

const initialState: BackgroundUploadState = {
  apiUploadData: null,
  waiting: [],
  failed: [],
  uploadProgress: 0,
  isUploading: false,
}

/** Starts the next waiting upload, unless one is under way. */
function startNext(state: BackgroundUploadState): BackgroundUploadState {
  if (state.apiUploadData) return state
  const [next = null, ...waiting] = state.waiting
  return { ...state, apiUploadData: next, waiting, isUploading: next !== null, uploadProgress: 0 }
}

const slice = createSlice({
  name: 'backgroundUpload',
  initialState,
  reducers: {
    /** Queues the media of a saved record. */
    addVideoUploadData: (state, { payload }: PayloadAction<UploadRecord>) =>
      startNext({ ...state, waiting: [...state.waiting, payload] }),
    updateUploadPercentage: (state, { payload }: PayloadAction<number>) => void (state.uploadProgress = payload),
    uploadAccepted: (state) => startNext({ ...state, apiUploadData: null }),
    uploadFailed: (state) => {
      const failed = state.apiUploadData ? [...state.failed, state.apiUploadData] : state.failed
      return startNext({ ...state, failed, apiUploadData: null })
    },
    retryUploads: (state) => startNext({ ...state, waiting: [...state.waiting, ...state.failed], failed: [] }),
    dropFailedUploads: (state) => void (state.failed = []),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    backgroundUpload: BackgroundUploadState
  }
}

export const backgroundUploadReducer = slice.reducer
export const BackgroundUploadActions = slice.actions
