import { refreshUser } from '@/core/session/refreshUser'
import { readSettings } from '@/core/session/rules'
import { fetchSettings } from '@/core/session/settingsSlice'
import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { orderingIsOff } from './rules/orderingIsOff'

const someError = 'Some error occurred. Please try again.'

/**
 * Reads the buyer's record and the settings anew, before an order or a delivery is paid for. Unless ordering is open, the
 * buyer has been told, in the caller's words where it has its own.
 */
export const checkOrdering =
  ({ whenClosed = orderingIsOff, withoutSettings = someError } = {}): AppThunk<'open' | 'closed' | 'failed'> =>
  async (dispatch) => {
    const [profile, { ok, data: settings }] = await Promise.all([dispatch(refreshUser()), dispatch(fetchSettings())])
    if (!profile.ok) return 'failed'
    const isClosed = !!settings && readSettings(settings).isOrderingOff
    if (ok && settings && !isClosed) return 'open'
    const text = isClosed ? whenClosed : settings ? someError : withoutSettings
    // A checkout opens the page of a failed payment, which doesn't give the reason.
    toast(text, { duration: 3000, goesAlong: isClosed })
    return isClosed ? 'closed' : 'failed'
  }
