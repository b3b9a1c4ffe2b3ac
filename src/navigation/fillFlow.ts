import { within } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { scopeAt } from './flows'
import { RootNavigation, type Target } from './RootNavigation'
import type { RouteName, RouteParams, ScreenName } from './routes'

/** Names the next draft that is filled ahead. */
let next = 0

/**
 * Lets `fill` write the draft of a flow before its first screen opens, from an earlier order, say. Gives the way to open that
 * screen, or null if `fill` gives false.
 */
export const fillFlow =
  <Name extends ScreenName>(
    name: Name,
    params: RouteParams[Name],
    fill: AppThunk<boolean>,
  ): AppThunk<(() => void) | null> =>
  async (dispatch) => {
    const filled = { ...params, draft: `filled ${next++}` }
    const isFilled = await dispatch(within(scopeAt({ name, params: filled }), fill))
    return isFilled ? () => RootNavigation.push<RouteName>(...([name, filled] as unknown as Target<RouteName>)) : null
  }
