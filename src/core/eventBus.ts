type Listener = (data?: never) => void

const listeners = new Map<string, Set<Listener>>()

/** Hears a channel until the function it returns is called. */
export function listen<Data = undefined>(channel: string, listener: (data: Data) => void): () => void {
  const own: Listener = (data) => listener(data as Data)
  const channelListeners = listeners.get(channel) ?? new Set()
  listeners.set(channel, channelListeners.add(own))
  return () => void channelListeners.delete(own)
}

/** Tells everyone who listens now, in the order they came, before it returns. */
export function emit(channel: string, data?: unknown): void {
  for (const listener of [...(listeners.get(channel) ?? [])]) listener(data as never)
}
