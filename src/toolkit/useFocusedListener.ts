import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { listen } from '@/core/eventBus'

/** Hears a channel of the event bus while the screen is the one in front. */
export function useFocusedListener(channel: string, listener: () => void) {
  const isFocused = useIsFocused()
  const hear = useEffectEvent(listener)
  useEffect(() => (isFocused ? listen(channel, () => hear()) : undefined), [channel, isFocused])
}
