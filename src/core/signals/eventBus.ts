import type { Channel, Message } from './channels'

type Listener = (...message: never) => void

const listeners = new Map<Channel, Set<Listener>>()

/** Subscribes to a channel. Call the returned function to unsubscribe. */
export function listen<Name extends Channel>(channel: Name, listener: (...message: Message<Name>) => void): () => void {
  // A function that subscribes twice is called twice.
  const own = (...message: Message<Name>) => listener(...message)
  const channelListeners = listeners.get(channel) ?? new Set()
  listeners.set(channel, channelListeners.add(own))
  return () => void channelListeners.delete(own)
}

/** Calls the current listeners of a channel in the order in which they subscribed. */
export function emit<Name extends Channel>(channel: Name, ...message: Message<Name>): void {
  for (const listener of [...(listeners.get(channel) ?? [])]) listener(...(message as never))
}
