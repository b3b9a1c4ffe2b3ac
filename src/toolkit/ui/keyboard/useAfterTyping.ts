import { useLayoutEffect, useRef } from 'react'
import { Keyboard, Platform } from 'react-native'

type Act = (() => void) | undefined

/** As long as an iPhone may take to tell of a corrected word. */
const correctionTime = 50

function useAfterCorrection(act: Act): Act {
  const latest = useRef(act)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useLayoutEffect(() => void (latest.current = act))
  return (
    act &&
    (() => {
      if (!Keyboard.isVisible()) return act()
      // A second tap may come before anything has changed.
      clearTimeout(timer.current)
      timer.current = setTimeout(() => latest.current?.(), correctionTime)
    })
  )
}

/**
 * For what a press or the return key does while somebody writes. On an iPhone, it also accepts what the keyboard proposes for the
 * last word, and the app hears of that only afterwards: the word would go out as it was typed, and the whole text come back into
 * the emptied field.
 */
export const useAfterTyping = Platform.OS === 'ios' ? useAfterCorrection : (act: Act) => act
