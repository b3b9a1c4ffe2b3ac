import { once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'
import { onTestFinished } from 'vitest'
import { services } from '@/core/config'

/** Leads the app's chat connections to a back-end over a line that the test can cut. */
export async function startChatLine(address: string) {
  const { hostname, port } = new URL(address)
  const sockets: Socket[] = []
  const server = createServer((near) => {
    const far = connect(Number(port), hostname)
    near.pipe(far).pipe(near)
    for (const socket of [near, far]) sockets.push(socket.on('error', () => {}))
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')

  const cut = () => sockets.splice(0).forEach((socket) => socket.destroy())
  const before = services.chat
  services.chat = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  onTestFinished(() => {
    services.chat = before
    cut()
    server.close()
  })
  return { cut }
}
