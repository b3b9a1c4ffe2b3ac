import type { AppDispatch, AppThunk } from '@/core/store/state'

/** Sends the request of a record's page, as `preloadDetail` makes it, and then opens that page. */
export const openPreloaded = (preload: AppThunk<unknown>, open: () => void) => (dispatch: AppDispatch) => {
  void dispatch(preload)
  // Drawing a screen holds the thread. Begun in this turn, it would keep the request from leaving.
  setTimeout(open)
}
