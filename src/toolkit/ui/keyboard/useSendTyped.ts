import { useLayoutEffect, useRef } from 'react'
import { Platform } from 'react-native'

/** As long as an iPhone may take to tell of a corrected word. */
const correctionTime = 50

/**
 * Makes what sends a text. A tap on an iPhone also accepts what its keyboard proposes for the last word, and the app hears of that
 * only after the press: the word would go out as it was typed, and the whole text come back into the emptied field.
 */
export function useSendTyped(send: () => void) {
  const latest = useRef(send)
  useLayoutEffect(() => void (latest.current = send))
  return Platform.OS === 'ios' ? () => void setTimeout(() => latest.current(), correctionTime) : send
}
