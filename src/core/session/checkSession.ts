import { isInvalidToken } from '../api/answer'
import { expireSession } from '../api/ask'
import { client } from '../api/client'
import { settingsApi } from '../api/endpoints'
import { send } from '../api/send'

/** Asks the server whether the saved login is still valid. If it isn't, the user is logged out but stays where they are. */
export const checkSession = () => async () => {
  const { session } = client
  const user = client.currentUser()
  if (!user) return
  const answer = await send({ path: settingsApi.CHECK_ACCESS_TOKEN, user })
  // This endpoint says no with `success`, whatever its message.
  const isRefused = isInvalidToken(answer) || (typeof answer === 'object' && answer.success === false)
  if (isRefused && client.session === session) expireSession()
}
