import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import type { Channel } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'

/** Listens to a channel of the event bus while the screen is focused. */
export function useFocusedListener(channel: Channel, listener: () => void) {
  const isFocused = useIsFocused()
  const callListener = useEffectEvent(listener)
  useEffect(() => (isFocused ? listen(channel, () => callListener()) : undefined), [channel, isFocused])
}
