import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'

interface Letter {
  text: string
  /** Names it for `sendChatMessage`, however often it is tried. */
  box: string
}

/** What the user is writing in a conversation. It waits there while they look elsewhere. */
const nothingWritten = {
  /** Null until the user has touched the field. */
  text: null as string | null,
  /** What is on its way, one after the other. */
  leaving: [] as Letter[],
  /** What has come back into the field, until its text is changed: sent again, it is still the same messages. */
  returned: [] as Letter[],
}

declare module '@/core/store/state' {
  interface AppState {
    messageDraft: typeof nothingWritten
  }
}

export const { reducer: messageDraftReducer, change: changeMessage } = formSlice('messageDraft', nothingWritten)
export const useMessageDraft = draftHook((state) => state.messageDraft, changeMessage)
