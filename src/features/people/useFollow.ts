import { useAppDispatch } from '@/core/store/hooks'
import { useChanged } from '@/core/store/useChanged'
import { useMark } from '@/core/store/useMark'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { guardLastTap } from '@/toolkit/taps/TapGuard'
import { sendFollow } from './following'
import { personKind } from './personKind'

/**
 * For every control that follows a person. `asLoaded` is what the control's own record says; `isFollowed` includes
 * what has changed since, anywhere in the app. Show no control while it is undefined. A guest's `toggle` opens the login.
 */
export function useFollow(userId: string, asLoaded?: boolean) {
  const dispatch = useAppDispatch()
  const requireLogin = useRequireLogin()
  const { isFollowed } = useChanged(personKind, { user_id: userId, isFollowed: asLoaded })
  const setFollowed = useMark(personKind, userId, 'isFollowed', (on) => dispatch(sendFollow(userId, on)))

  function toggle() {
    // A double tap would notify the person, and leave them unfollowed.
    guardLastTap()
    setFollowed(!isFollowed)
  }
  return { isFollowed, toggle: () => requireLogin(toggle) }
}
