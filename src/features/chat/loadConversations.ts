import { unanswered, type Outcome } from '@/core/api/answer'
import { offlineToast } from '@/core/api/checkInternet'
import { client } from '@/core/api/client'
import type { AppThunk } from '@/core/store/state'
import { setEveryMessage } from './chatSlice'
import type { ChatLists } from './types'

let started = 0
let shown = 0

/**
 * Builds the user's conversation lists anew, and with them the count on the badges. Like a background request it tells
 * the user nothing and always ends in an outcome. A failure keeps what was there.
 */
export const loadConversations = (): AppThunk<Outcome<ChatLists>> => async (dispatch, getState) => {
  const { session } = client
  const user = client.currentUser()
  if (!user) return unanswered('expired')

  const build = ++started
  const outcome = await import('./lists/buildLists').then(
    ({ buildLists }) => buildLists(user.user_id, !getState().chat.everyMessage),
    () => unanswered('offline', offlineToast.text),
  )
  if (client.session !== session) return unanswered('overtaken')
  if (outcome.data && build > shown) {
    shown = build
    dispatch(setEveryMessage(outcome.data))
  }
  return outcome
}
