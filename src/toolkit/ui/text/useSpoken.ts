import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'

/** Has a phone's screen reader say a text as it appears or changes. In a browser, the role of what shows it does. */
export const useSpoken = (text: string) =>
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibility(text)
  }, [text])
