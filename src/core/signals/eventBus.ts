type Listener = (data?: never) => void

const listeners = new Map<string, Set<Listener>>()

/** Subscribes to a channel. Call the returned function to unsubscribe. */
export function listen<Data = undefined>(channel: string, listener: (data: Data) => void): () => void {
  const own: Listener = (data) => listener(data as Data)
  const channelListeners = listeners.get(channel) ?? new Set()
  listeners.set(channel, channelListeners.add(own))
  return () => void channelListeners.delete(own)
}

/** Calls the current listeners of a channel in the order in which they subscribed. */
export function emit(channel: string, data?: unknown): void {
  for (const listener of [...(listeners.get(channel) ?? [])]) listener(data as never)
}
