import { client, RequestError, send } from '@/core/client'
import { settingsApi } from '@/core/endpoints'
import { endSession } from '@/core/session'
import type { AppDispatch } from '@/core/state'

/** Asks the server whether the saved login still holds, and ends it quietly when not: people stay where they are. */
export const checkSession = () => async (dispatch: AppDispatch) => {
  const user = client.currentUser()
  if (!user) return
  try {
    const { success } = await send(settingsApi.CHECK_ACCESS_TOKEN)
    if (success === false && client.currentUser()?.access_token === user.access_token) dispatch(endSession())
  } catch (error) {
    if (!(error instanceof RequestError)) throw error
  }
}
