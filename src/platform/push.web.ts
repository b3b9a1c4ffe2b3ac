import { services } from '@/core/config'
import { getDeviceId } from './device'
import { pageStorage } from './pageStorage'
import type { PushMessage } from './push'

/** Opening the app with `?push=` and a message simulates the tap that starts it. Removes the message from the URL. */
function takeStartMessage(): PushMessage | null {
  if (!globalThis.location?.search) return null
  const address = new URL(location.href)
  const text = address.searchParams.get('push')
  if (!text) return null
  address.searchParams.delete('push')
  history.replaceState(history.state, '', address)
  try {
    return JSON.parse(text) as PushMessage
  } catch {
    return null
  }
}

let startMessage = takeStartMessage()

/** Calls the listener with all that a stream of the server brings, until the returned function is called. */
function follow(address: string, listener: (data: string) => void) {
  const stream = new EventSource(address)
  stream.onmessage = ({ data }: MessageEvent<string>) => listener(data)
  return () => {
    stream.close()
    // Safari opens it again once the page has been asleep.
    stream.onerror = () => stream.close()
  }
}

/** The same with one stream for all tabs: the first one holds it and tells the others. When it closes, the next takes over. */
function followTogether(address: string, listener: (data: string) => void) {
  const otherTabs = new BroadcastChannel(address)
  otherTabs.onmessage = ({ data }: MessageEvent<string>) => listener(data)
  const leaving = new AbortController()
  const hold = () =>
    new Promise<void>((release) => {
      const stop = follow(address, (data) => {
        otherTabs.postMessage(data)
        listener(data)
      })
      leaving.signal.onabort = () => {
        stop()
        release()
      }
    })
  navigator.locks.request(address, { signal: leaving.signal }, hold).catch(() => {}) // it has left before its turn
  return () => {
    leaving.abort()
    otherTabs.close()
  }
}

/**
 * Without https, a browser keeps only six connections to a server, and a stream never gives its own back: with one in
 * each tab, the seventh tab would wait for ever. Tabs that can store nothing are strangers to each other.
 */
const isShared = () => location.protocol === 'http:' && 'locks' in navigator && !!pageStorage

/** While the app is open, messages come through the server's event stream, which needs no permission. */
export const push = {
  getToken: (): Promise<string | null> => getDeviceId(),

  /** A browser's token never changes. */
  onNewToken: () => () => {},

  onArrival(listener: (message: PushMessage) => boolean): () => void {
    let stop = () => {}
    const leaving = new AbortController()
    void getDeviceId().then((token) => {
      if (leaving.signal.aborted) return
      const address = `${services.pushStream}?token=${encodeURIComponent(token)}`
      const start = () => {
        stop = (isShared() ? followTogether : follow)(address, (data) => listener(JSON.parse(data) as PushMessage))
      }
      start()
      // A page that the browser keeps loses its lock there, and would wake up with a stream beside that of the other tabs.
      addEventListener('pagehide', () => stop(), { signal: leaving.signal })
      addEventListener('pageshow', ({ persisted }) => persisted && start(), { signal: leaving.signal })
    })
    return () => {
      leaving.abort()
      stop()
    }
  },

  onTap(listener: (message: PushMessage) => void): () => void {
    if (startMessage) listener(startMessage)
    startMessage = null
    return () => {}
  },

  dismiss: async (_: PushMessage) => {},

  keepBadgeClear: (_: boolean) => () => {},
}
