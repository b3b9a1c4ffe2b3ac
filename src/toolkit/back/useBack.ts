import { useIsFocused, useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native'
import { Platform } from 'react-native'
import { pressBack } from './backClaims'
import { useBackClaim } from './useBackClaim'

/** The stack reports a swipe as a pop that names the stack itself. */
const isSwipe = ({ type, target }: NavigationAction) => type === 'POP' && target !== undefined

/**
 * Lets the screen answer every kind of Back itself: to ask before work is lost, to step back inside a wizard, or to leave in
 * its own way. Overlays close first. The screen stays until it calls `navigation.goBack()`, which never asks, just as no
 * other move by code does. Every answer must offer a way out: it also holds the browser's button and Android's key.
 *
 *     useBack(askToDiscard, { when: isChanged })
 *     useBack(() => setStep(step - 1), { when: step > 0 })
 */
export function useBack(answer: () => void, { when = true } = {}) {
  const navigation = useNavigation()
  const isActive = useIsFocused() && when
  useBackClaim('screen', isActive, answer)

  // iOS closes a swiped screen by itself, unless it knows beforehand that the screen holds on.
  usePreventRemove(isActive && Platform.OS === 'ios', ({ data: { action } }) => {
    if (isSwipe(action)) pressBack()
    else navigation.dispatch(action)
  })
}
