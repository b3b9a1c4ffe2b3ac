/*
 * One backend without demo data listens on all interfaces and is asked under various names, from
 * various addresses and with telling headers. The tests compare who is let in to the app and its
 * chat socket with who is let in to the console, for which the rules are stricter.
 */
import { once } from 'node:events'
import { get, type IncomingMessage, type OutgoingHttpHeaders } from 'node:http'
import { networkInterfaces } from 'node:os'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { ApiPhaseGenerator, settingsApi } from '@/core/api/endpoints'
import { startTestBackend, type TestBackend } from '../testing'

const settings = ApiPhaseGenerator(undefined, settingsApi.SETTINGS)

let backend: TestBackend
beforeAll(async () => {
  backend = await startTestBackend({ host: '0.0.0.0', seed: false })
})
afterAll(() => backend.close())

async function statusOf(path: string, headers: OutgoingHttpHeaders, machine = '127.0.0.1') {
  const request = get({ host: machine, port: backend.port, path, headers })
  const [response] = (await once(request, 'response')) as [IncomingMessage]
  // The body is thrown away, but has to be read for the connection to come free.
  return response.resume().statusCode
}

async function opensChat(Host: string) {
  const socket = new WebSocket(`ws://127.0.0.1:${backend.port}/.ws?v=5`, { headers: { Host } })
  // A refused handshake makes the socket emit "error", which rejects `once` and so counts as not
  // opened.
  const opened = await once(socket, 'open').catch(() => undefined)
  socket.terminate()
  return !!opened
}

// Names of this machine open both, and other numbers only the app. The last four merely contain a
// good name: the host is judged whole, so "127.0.0.1.rebound.example" is no IP address, and the
// "@" fits no host at all.
test.each([
  ['localhost:8080', 200, 200],
  ['127.0.0.1:8080', 200, 200],
  ['[::1]:8080', 200, 200],
  ['192.168.1.20:8080', 200, 403],
  ['10.0.2.2:8080', 200, 403], // what Android's emulator calls the machine that it runs on
  ['rebound.example:8080', 403, 403],
  ['localhost.rebound.example', 403, 403],
  ['127.0.0.1.rebound.example', 403, 403],
  ['rebound.example@localhost', 403, 403],
])('under the name %s the app is answered with %i and the console with %i', async (Host, forApp, forConsole) => {
  expect(await statusOf(settings, { Host })).toBe(forApp)
  expect(await opensChat(Host)).toBe(forApp === 200)
  expect(await statusOf('/console', { Host })).toBe(forConsole)
  expect(await statusOf('/console/overview', { Host })).toBe(forConsole)
})

/**
 * Undefined on a machine without a network, where the next test is skipped.
 */
const outside = Object.values(networkInterfaces())
  .flat()
  .find((found) => found?.family === 'IPv4' && !found.internal)?.address

test.skipIf(!outside)('another device gets the app, but not the console, whatever name it asks for', async () => {
  expect(await statusOf(settings, {}, outside)).toBe(200)
  // A connection to the machine's outside address doesn't arrive from loopback, so the name
  // "localhost" alone is not enough.
  expect(await statusOf('/console/overview', { Host: 'localhost' }, outside)).toBe(403)
})

test('neither what a proxy passes on nor another page on this machine can read the console’s codes', async () => {
  expect(await statusOf('/console/overview', { 'X-Forwarded-For': '203.0.113.7' })).toBe(403)
  expect(await statusOf('/console/overview', { Origin: 'http://localhost:3000' })).toBe(403)
})
