import type { Service } from '../http/http'
import type { Database } from '../storage/database'
import type { Push } from './outbox'

const keepAliveSeconds = 25

/** Whether a push is for the device with this token: sent to it, or to a person who is signed in on it. */
function isFor(db: Database, device_token: string, push: Push) {
  if (push.user_id === undefined) return push.device_token === device_token
  return !!db.get('SELECT 1 FROM session WHERE user_id = ? AND device_token = ?', push.user_id, device_token)
}

/** Brings pushes to an open browser: one event each, whose data is the `PushPayload` as JSON. */
export const pushStream: Service = {
  path: '/push/stream',
  answer(_request, response, url, { db, outbox }) {
    const token = url.searchParams.get('token')
    if (!token) return void response.writeHead(400).end('A device token is needed.')
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' })
    response.write('retry: 2000\n\n')
    const stopHearing = outbox.onPush((push) => {
      if (isFor(db, token, push)) response.write(`data: ${JSON.stringify(push.payload)}\n\n`)
    })
    const keepAlive = setInterval(() => response.write(':\n\n'), keepAliveSeconds * 1000)
    response.on('close', () => {
      clearInterval(keepAlive)
      stopHearing()
    })
  },
}
