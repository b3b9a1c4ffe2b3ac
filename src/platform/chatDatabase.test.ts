import { once } from 'node:events'
import { createServer, type AddressInfo, type Socket } from 'node:net'
import { expect, test } from 'vitest'
import { openChatDatabase } from './chatDatabase'

const tlsHandshake = 0x16

test('a real address is reached over TLS', async () => {
  const server = createServer().listen(0, 'localhost')
  await once(server, 'listening')
  const db = await openChatDatabase(`https://localhost:${(server.address() as AddressInfo).port}/?ns=rooms`, 'token')
  db.read('CHATID').catch(() => {})

  const [socket] = (await once(server, 'connection')) as [Socket]
  const [opening] = (await once(socket, 'data')) as [Buffer]
  db.close()
  socket.destroy()
  server.close()
  expect(opening[0]).toBe(tlsHandshake)
})
