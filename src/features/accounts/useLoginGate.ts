import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { useUser } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'

/**
 * For a screen that needs a login. Returns the user, or null for a guest: load and draw nothing of theirs then.
 *
 * A guest gets the login `instead` of the screen, or `above` it: then the screen goes on after a login, and is left if
 * the guest comes back without one.
 */
export function useLoginGate(where: 'instead' | 'above' = 'instead') {
  const user = useUser()
  const navigation = useNavigation()
  const isGuest = !user
  /** A login lies above this screen, or has just been closed there. */
  const isAsked = useRef(false)

  // Where a login has ended, it is asked for again at once, above whatever was open: there may be unfinished work.
  const hadUser = useRef(false)
  useEffect(() => {
    if (!isGuest) hadUser.current = true
    else if (hadUser.current && !navigation.isFocused()) isAsked.current = true
  }, [isGuest, navigation])

  useFocusEffect(
    useCallback(() => {
      const hasDeclined = isGuest && isAsked.current
      const staysBelow = where === 'above' || hadUser.current
      isAsked.current = isGuest && !hasDeclined && staysBelow
      if (!isGuest) return
      if (!staysBelow || hasDeclined) {
        if (navigation.canGoBack()) navigation.goBack()
        // A link has opened it inside a tab, where going home would return to it.
        else RootNavigation.replace('drawerNavigation')
      }
      if (!hasDeclined) RootNavigation.navigate('loginScreen')
    }, [isGuest, where, navigation]),
  )

  return user
}
