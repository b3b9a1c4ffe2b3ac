import type { AppDispatch, AppState } from '@/core/store/state'
import { changeDraft, fillDraft, isEditing } from './addProductSlice'
import type { ListingDraft } from './types'

/** Changes the categories of the draft. Those of a new listing are chosen again in a moment, and no work to ask about. */
export const chooseLevels = (changes: Partial<ListingDraft>) => (dispatch: AppDispatch, getState: () => AppState) =>
  void dispatch(isEditing(getState()) ? changeDraft(changes) : fillDraft(changes))
