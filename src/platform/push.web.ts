import { services } from '@/core/config'
import { getDeviceId } from './device'
import type { PushMessage } from './push'

/** An address with `?push=` and a message plays the tap that starts the app. The address forgets it at once. */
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

/** The server's event stream brings messages while the app is open; a browser needs no permission for it. */
export const push = {
  getToken: (): Promise<string | null> => getDeviceId(),

  /** The address of a browser never changes. */
  onNewToken: () => () => {},

  onArrival(listener: (message: PushMessage) => boolean): () => void {
    let stream: EventSource | undefined
    let stopped = false
    void getDeviceId().then((token) => {
      if (stopped) return
      stream = new EventSource(`${services.pushStream}?token=${encodeURIComponent(token)}`)
      stream.onmessage = ({ data }: MessageEvent<string>) => void listener(JSON.parse(data) as PushMessage)
    })
    return () => {
      stopped = true
      stream?.close()
    }
  },

  onTap(listener: (message: PushMessage) => void): () => void {
    if (startMessage) listener(startMessage)
    startMessage = null
    return () => {}
  },

  dismiss: async (_: PushMessage) => {},

  clearBadge: async () => {},
}
