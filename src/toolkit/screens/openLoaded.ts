import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'

/** Loads a record under the loader, and then opens its page. If it can't be loaded, nothing opens. */
export const openLoaded =
  (load: AppThunk<unknown>, open: () => void): AppThunk =>
  async (dispatch) => {
    if (await readUnderLoader(() => dispatch(load))) open()
  }
