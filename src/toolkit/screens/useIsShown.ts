import { useIsFocused } from '@react-navigation/native'
import { use } from 'react'
import { IsVisible } from '../ui/layout/Kept'

/** Whether the user sees this: its screen is on top, and it isn't in a tab that is only `Kept`. */
export function useIsShown() {
  const isFocused = useIsFocused()
  return use(IsVisible) && isFocused
}
