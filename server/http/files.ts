import { createReadStream } from 'node:fs'
import { stat } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, resolve, sep } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { services } from '@/core/config'
import { acceptedEncodings } from './encodings'

/** Kinds of files that people may upload: none that a browser would run. */
const uploadTypes: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.heic': 'image/heic',
  '.heif': 'image/heif',
  '.mp4': 'video/mp4',
  '.m4v': 'video/mp4',
  '.mov': 'video/quicktime',
  '.webm': 'video/webm',
  '.mkv': 'video/x-matroska',
  '.pdf': 'application/pdf',
  '.doc': 'application/msword',
  '.docx': 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
}

const types: Record<string, string> = {
  ...uploadTypes,
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
}

export const contentTypeOf = (name: string) => types[extname(name).toLowerCase()] ?? 'application/octet-stream'

/** Where the app finds an upload or a demo picture; records keep only its name. */
export const uploadAddress = (name: string) => name && services.uploads + name

/** The asked part of a file, "bytes=0-99": players of videos ask for parts. */
function rangeOf(header: string | undefined, size: number) {
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '')
  if (!match || (!match[1] && !match[2])) return undefined
  const start = match[1] ? Number(match[1]) : Math.max(0, size - Number(match[2]))
  const end = match[1] && match[2] ? Math.min(Number(match[2]), size - 1) : size - 1
  return { start, end, valid: start <= end && start < size }
}

async function fileAt(path: string) {
  const found = await stat(path).catch(() => undefined)
  if (!found?.isFile()) return undefined
  return { path, size: found.size, tag: `"${found.size.toString(36)}-${Math.floor(found.mtimeMs).toString(36)}"` }
}

/** The compressed twin that the build has put beside a file, if there is one that the sender can read. */
async function compressedTwin(request: IncomingMessage, path: string) {
  for (const { name, suffix } of acceptedEncodings(request)) {
    const twin = await fileAt(path + suffix)
    if (twin) return { ...twin, encoding: name }
  }
  return undefined
}

/** Sends a file of the folder; false when it holds none of that name. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  folder: string,
  name: string,
  cacheSeconds: number,
): Promise<boolean> {
  const root = resolve(folder)
  const path = resolve(join(root, name))
  if (!path.startsWith(root + sep)) return false
  const file = await fileAt(path)
  if (!file) return false

  const mayHaveTwin = !(extname(path).toLowerCase() in uploadTypes)
  if (mayHaveTwin) response.appendHeader('Vary', 'Accept-Encoding')
  // Whoever asks for a part counts the bytes of the file itself.
  const twin = mayHaveTwin && !request.headers.range ? await compressedTwin(request, path) : undefined
  const { path: sent, size, tag } = twin ?? file
  const headers = {
    'Content-Type': contentTypeOf(path),
    'Cache-Control': cacheSeconds ? `public, max-age=${cacheSeconds}` : 'no-cache',
    ETag: tag,
    'Accept-Ranges': 'bytes',
    'X-Content-Type-Options': 'nosniff',
  }
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304, headers).end()
    return true
  }

  const range = rangeOf(request.headers.range, size)
  if (range && !range.valid) {
    response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end()
    return true
  }
  const { start, end } = range ?? { start: 0, end: size - 1 }
  response.writeHead(range ? 206 : 200, {
    ...headers,
    'Content-Length': Math.max(0, end - start + 1),
    ...(twin && { 'Content-Encoding': twin.encoding }),
    ...(range && { 'Content-Range': `bytes ${start}-${end}/${size}` }),
  })
  if (request.method === 'HEAD' || !size) response.end()
  else await pipeline(createReadStream(sent, { start, end }), response).catch(() => undefined) // the reader went away
  return true
}
