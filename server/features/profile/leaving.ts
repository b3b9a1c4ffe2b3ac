/*
 * Deletes the account of whoever is signed in. `isAwaited` is asked before `leaveAll` runs, so a
 * refusal for open orders comes before anything is changed.
 */
import { authApi } from '@/core/api/endpoints'
import { done, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { isAwaited, leaveAll } from '../../leaving'

export const deleteAccount = signedIn(authApi.DELETEACCOUNT, {}, (context) => {
  const { db, user } = context
  if (isAwaited(db, user.user_id)) throw refuse('Please finish or cancel your open orders first.')
  leaveAll(context, user)
  return done('Your account has been deleted.')
})
