import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { useIsPaused, useUser } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'

/**
 * For a screen that needs a login. Returns the user, or null for a guest: load and draw nothing of theirs then. Where a login
 * has ended, it is asked for again above the screen, which stays as it is.
 *
 * A guest gets the login `instead` of the screen, or `above` it: then the screen goes on after a login, and is left if
 * the guest comes back without one.
 */
export function useLoginGate(where: 'instead' | 'above' = 'instead') {
  const user = useUser()
  const navigation = useNavigation()
  const isPaused = useIsPaused()
  const isGuest = !user
  /** A login lies above this screen, or has just been closed there. */
  const isAsked = useRef(false)

  useFocusEffect(
    useCallback(() => {
      if (isPaused) RootNavigation.goToLogin()
      const hasDeclined = isGuest && isAsked.current
      isAsked.current = isGuest && !hasDeclined && where === 'above'
      if (!isGuest) return
      if (where === 'instead' || hasDeclined) {
        if (navigation.canGoBack()) navigation.goBack()
        // A link has opened it inside a tab, where going home would return to it.
        else RootNavigation.replace('drawerNavigation')
      }
      if (!hasDeclined) RootNavigation.navigate('loginScreen')
    }, [isGuest, isPaused, where, navigation]),
  )

  return user
}
