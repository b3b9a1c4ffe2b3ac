/*
 * Serves a small app folder, made for these tests, from a real backend and looks at the raw bytes
 * that arrive. Files, screens and JSON must come in the encoding that the request prefers, and
 * decode to the same text as the plain answer. Tags and ranges are checked against the compressed
 * twins too.
 */
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { get, type IncomingMessage, type OutgoingHttpHeaders } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { brotliDecompressSync, gunzipSync } from 'node:zlib'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { ApiPhaseGenerator, productApi } from '@/core/api/endpoints'
import { compressFolder } from '../../scripts/build/compressFolder.mjs'
import { startTestBackend, type TestBackend } from '../testing'

const app = mkdtempSync(join(tmpdir(), 'vicinora-app-'))
/**
 * So repetitive that any compression gets it far below the quarter that is asked for below.
 */
const text = 'console.log("Grüße, neighbour");\n'.repeat(200)
let backend: TestBackend

beforeAll(async () => {
  for (const name of ['app.js', 'index.html', 'photo.webp']) writeFileSync(join(app, name), text)
  await compressFolder(app)
  // Written after the folder was compressed, so that this script has no twin.
  writeFileSync(join(app, 'later.js'), text)
  backend = await startTestBackend({ app })
})
afterAll(async () => {
  await backend.close()
  rmSync(app, { recursive: true })
})

/** Unlike `fetch`, this adds no headers and shows how much was sent. */
async function ask(path: string, headers: OutgoingHttpHeaders) {
  const [response] = (await once(get(new URL(path, backend.address).href, { headers }), 'response')) as [
    IncomingMessage,
  ]
  // Undecoded, so `size` is what was really sent.
  const sent = await buffer(response)
  const encoding = response.headers['content-encoding']
  const body = encoding === 'br' ? brotliDecompressSync(sent) : encoding === 'gzip' ? gunzipSync(sent) : sent
  return { status: response.statusCode, headers: response.headers, encoding, size: sent.length, body: String(body) }
}

/**
 * No file is called "/a/screen", yet it is answered with HTML, as a screen of the app.
 */
const compressible = {
  '/app.js': 'javascript',
  '/a/screen': 'html',
  [ApiPhaseGenerator(undefined, productApi.PRODUCT_LIST)]: 'json',
}

// With equal weights br wins, as the server lists it first. "br;q=0" rules br out and the star
// lets gzip in; in the fourth case gzip's default weight of 1 beats 0.2, whatever the case of its
// letters.
test.each([
  ['gzip, deflate, br, zstd', 'br'],
  ['gzip, deflate', 'gzip'],
  ['br;q=0, *', 'gzip'],
  ['br; q=0.2, GZIP', 'gzip'],
  ['identity', undefined],
  ['', undefined],
])('who accepts "%s" gets files, screens and JSON as %s', async (accepted, encoding) => {
  const Origin = 'http://localhost:8081'
  for (const [path, type] of Object.entries(compressible)) {
    const plain = await ask(path, { Origin })
    const answer = await ask(path, { 'Accept-Encoding': accepted, Origin })
    expect(answer).toMatchObject({ status: 200, encoding, body: plain.body })
    expect(answer.headers).toMatchObject({
      'content-type': expect.stringContaining(type),
      vary: 'Origin, Accept-Encoding',
    })
    if (encoding) expect(answer.size).toBeLessThan(plain.size / 4)
  }
})

// The picture's ending is among the upload types, for which no twin is looked up.
test.each(['/photo.webp', '/later.js'])('%s has no compressed twin and is sent as it is', async (path) => {
  expect(await ask(path, { 'Accept-Encoding': 'br, gzip' })).toMatchObject({ encoding: undefined, body: text })
})

test('a tag stands for one encoding of a file, and a range counts the bytes of the file itself', async () => {
  const brotli = { 'Accept-Encoding': 'br' }
  const known = { 'If-None-Match': (await ask('/app.js', brotli)).headers.etag }
  const unchanged = await ask('/app.js', { ...brotli, ...known })
  expect(unchanged).toMatchObject({ status: 304, headers: { vary: expect.stringContaining('Accept-Encoding') } })
  // The tag was that of the br twin. Without br the file itself is meant, which has another tag,
  // so it is sent in full.
  expect(await ask('/app.js', known)).toMatchObject({ status: 200, body: text })
  // Bytes 8 to 10 of "console.log" are "log". Taken from the twin they would be compressed data.
  const part = await ask('/app.js', { ...brotli, Range: 'bytes=8-10' })
  expect(part).toMatchObject({ status: 206, encoding: undefined, body: 'log' })
})
