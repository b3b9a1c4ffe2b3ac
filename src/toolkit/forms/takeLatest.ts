import type { UnknownAction } from '@reduxjs/toolkit'
import type { Outcome } from '@/core/api/answer'
import { asNews, type Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'

/**
 * To be called right before an edit is sent, with the `load` and `fill` that `useEdited` began it with. So it changes only what
 * this person has changed, with what belongs to it by its `grouping`, and leaves alone what another device has saved meanwhile.
 * After a `failure` nothing can be sent. What is refused here, the edit itself will tell.
 */
export const takeLatest =
  <Draft>(
    load: () => Promise<Outcome<Draft>>,
    fill: (draft: Draft) => UnknownAction,
    grouping?: Grouping<keyof Draft & string>,
  ): AppThunk<Outcome<Draft>> =>
  async (dispatch) => {
    const latest = await load()
    if (latest.data) dispatch(asNews(fill(latest.data), grouping))
    return latest
  }
