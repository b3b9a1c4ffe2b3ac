import { readOutcome, type Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { mediaToEdit } from '@/features/content/itemMedia'
import { draftOf } from './draftOf'
import { getOwnDeal } from './requests'
import type { DealDraft } from './types'

/** One of the user's deals as the draft of its edit. */
export const loadDraft =
  (deals_id: string): AppThunk<Outcome<DealDraft>> =>
  async (dispatch) =>
    readOutcome(await getOwnDeal(deals_id), (deal) => draftOf(deal, dispatch(mediaToEdit('deal', deals_id, deal))))
