import { services } from '@/core/config'
import { getDeviceId } from './device'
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

/** While the app is open, messages come through the server's event stream, which needs no permission. */
export const push = {
  getToken: (): Promise<string | null> => getDeviceId(),

  /** A browser's token never changes. */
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
