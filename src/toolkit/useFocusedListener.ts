import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { listen } from '@/core/eventBus'

/** Hears a channel of the event bus while the screen is the one in front. */
export function useFocusedListener(channel: string, listener: () => void) {
  const newest = useRef(listener)
  useEffect(() => {
    newest.current = listener
  })
  useFocusEffect(useCallback(() => listen(channel, () => newest.current()), [channel]))
}
