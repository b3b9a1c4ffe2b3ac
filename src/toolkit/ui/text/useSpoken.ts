import { useEffect, useRef } from 'react'
import { AccessibilityInfo, Platform } from 'react-native'

const isBrowser = Platform.OS === 'web'

/**
 * Has a phone's screen reader say a text. By itself, a screen that opens or closes at the same time takes the word from it on an
 * iPhone. What is `low` waits until nothing else is said.
 */
export function say(text: string, priority: 'high' | 'low' = 'high') {
  if (!isBrowser) AccessibilityInfo.announceForAccessibilityWithOptions(text, { priority })
}

/** Says a text on phones when it changes and, if it `isNews`, also when it appears. Browsers say what a `liveRegion` holds. */
export function useSpoken(text: string, isNews = true) {
  const last = useRef(isNews ? '' : text)
  useEffect(() => {
    if (text && text !== last.current) say(text)
    last.current = text
  }, [text])
}

/** Android would say it, too, and twice. */
export const liveRegion = isBrowser && ({ 'aria-live': 'polite' } as const)
