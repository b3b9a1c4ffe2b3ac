import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'

/** What the user is writing in a conversation. It waits there while they look elsewhere. */
const nothingWritten = {
  /** Null until the user has touched the field. */
  text: null as string | null,
  /** Names that text from when it is first sent until it changes. */
  box: '',
  /** What is being sent, for as long as it stands untouched before what the user types next. */
  leaving: '',
  isSending: false,
}

declare module '@/core/store/state' {
  interface AppState {
    messageDraft: typeof nothingWritten
  }
}

export const { reducer: messageDraftReducer, change: changeMessage } = formSlice('messageDraft', nothingWritten)
export const useMessageDraft = draftHook((state) => state.messageDraft, changeMessage)
