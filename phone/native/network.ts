import { SharedObject } from '../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { tell } from './bridge'
import { readFile } from './files'
import { isIos } from './system'

type Headers = Record<string, string>
type Part = { fieldName: string; headers: Headers | [string, string][]; string?: string; uri?: string }
type Body = { string?: string; formData?: Part[]; base64?: string }

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))

/** The phone reads a file while it sends it, also one from the net. One that is missing or has no type fails. */
async function partOf({ string, uri, headers }: Part): Promise<[value: Blob | string, name?: string]> {
  if (string !== undefined) return [string]
  const given = Object.fromEntries(Array.isArray(headers) ? headers : Object.entries(headers))
  const type = given['content-type']
  if (!uri) throw new Error('Unrecognized FormData part.')
  if (!type) throw new Error('Binary FormData part needs a content-type header.')
  const [, name] = /filename="([^"]*)"/.exec(given['content-disposition'] ?? '') ?? []
  const file = uri.startsWith('http') ? await (await fetch(uri)).blob() : readFile(uri)
  return [new Blob([file], { type }), name]
}

async function bodyOf({ string, base64, formData }: Body, headers: Headers) {
  const text = string ?? (base64 === undefined ? undefined : bytesOf(base64))
  if (!isIos && text !== undefined && !headers['content-type'])
    throw new Error('Payload is set but no content-type header specified')
  if (text !== undefined || !formData) return text
  if (!isIos && !formData.length) throw new Error('Multipart body must have at least one part.')
  const form = new FormData()
  for (const part of formData) {
    const [value, name] = await partOf(part)
    if (typeof value === 'string') form.append(part.fieldName, value)
    else form.append(part.fieldName, value, name)
  }
  return form
}

const running = new Map<number, XMLHttpRequest>()

interface Request {
  method: string
  url: string
  headers: Headers
  body: Body
  timeout?: number
}

/** An iPhone's lines have died while the app was away, which it notices as it sends. Only a GET goes out again. */
let areDead = false
document.addEventListener('visibilitychange', () => (areDead = isIos && document.visibilityState === 'visible'))

/** Sends a request as the phone's own client does, and tells of its progress by its id. */
async function send(id: number, { method, url, headers, body, timeout = 0 }: Request, hasRead = () => {}) {
  const request = new XMLHttpRequest()
  const end = (error: string | null, isTimeout = false) => {
    running.delete(id)
    tell('didCompleteNetworkResponse', [id, error, isTimeout])
  }
  try {
    // A phone knows no page from which a short address would start.
    request.open(method, new URL(url).href)
    for (const [name, value] of Object.entries(headers))
      if (!/^(content-length|user-agent)$/i.test(name)) request.setRequestHeader(name, value)
    request.timeout = timeout
    request.upload.onprogress = ({ loaded, total }) => tell('didSendNetworkData', [id, loaded, total])
    request.onload = () => {
      const lines = request.getAllResponseHeaders().trim().split(/\r?\n/)
      const answered = Object.fromEntries(lines.map((line) => line.split(/: (.*)/s).slice(0, 2)))
      tell('didReceiveNetworkResponse', [id, request.status, answered, request.responseURL])
      tell('didReceiveNetworkData', [id, request.responseText])
      end(null)
    }
    request.onerror = () => end('The Internet connection appears to be offline.')
    request.ontimeout = () => end('The request timed out.', true)
    running.set(id, request)
    const content = await bodyOf(body, headers)
    hasRead()
    if (!running.has(id)) return
    const isLost = areDead && method === 'POST'
    // What is sent at the same time goes the same way.
    if (areDead) setTimeout(() => (areDead = false))
    if (isLost) setTimeout(() => end('The network connection was lost.'))
    else request.send(content)
  } catch (error) {
    const { message } = error as Error
    // An iPhone doesn't tell the app, which waits on.
    if (isIos) console.error(`Error processing request body: ${message}`)
    else setTimeout(() => end(message))
  }
}

const abortRequest = (id: number) => {
  running.get(id)?.abort()
  running.delete(id)
}

let requests = 0

/** The two systems take a request in their own ways. */
const sendRequest = isIos
  ? (query: Request & { data: Body }, tellId: (id: number) => void) => {
      const id = ++requests
      // Until it has read the files, nobody can abort it.
      void send(id, { ...query, body: query.data }, () => tellId(id))
    }
  : (
      method: string,
      url: string,
      id: number,
      headers: [string, string][],
      body: Body,
      _type: string,
      _isPiecemeal: boolean,
      timeout: number,
    ) => void send(id, { method, url, headers: Object.fromEntries(headers), body, timeout })

export const Networking = { sendRequest, abortRequest }

/** The two halves of Expo's `fetch`. */
export class NativeResponse extends SharedObject<Record<never, never>> {
  answer?: Response
  bytes = new ArrayBuffer(0)
  get _rawHeaders() {
    return [...(this.answer?.headers ?? [])]
  }
  get status() {
    return this.answer?.status ?? -1
  }
  get statusText() {
    return this.answer?.statusText ?? ''
  }
  get url() {
    return this.answer?.url ?? ''
  }
  get redirected() {
    return this.answer?.redirected ?? false
  }
  async text() {
    return new TextDecoder().decode(this.bytes)
  }
  async arrayBuffer() {
    return this.bytes
  }
}

export class NativeRequest extends SharedObject<Record<never, never>> {
  private readonly aborting = new AbortController()
  constructor(private readonly response: NativeResponse) {
    super()
  }
  async start(
    url: string,
    { method, headers }: { method: string; headers: [string, string][] },
    body: Uint8Array | null,
  ) {
    const { signal } = this.aborting
    this.response.answer = await fetch(new URL(url), { method, headers, body: body as BodyInit | null, signal })
    this.response.bytes = await this.response.answer.arrayBuffer()
  }
  cancel() {
    this.aborting.abort()
  }
}

const sockets = new Map<number, WebSocket>()

export const WebSocketModule = {
  connect(url: string, protocols: string[] | null, _options: object, id: number) {
    // An app in development looks for its bundler, which isn't there.
    if (url === `ws://${location.host}/message`) return
    const socket = new WebSocket(url, protocols ?? [])
    sockets.set(id, socket)
    socket.onopen = () => tell('websocketOpen', { id, protocol: socket.protocol })
    socket.onmessage = ({ data }) => tell('websocketMessage', { id, type: 'text', data })
    socket.onclose = ({ code, reason }) => tell('websocketClosed', { id, code, reason })
    socket.onerror = () => tell('websocketFailed', { id, message: 'The connection was lost.' })
  },
  send: (message: string, id: number) => sockets.get(id)?.send(message),
  sendBinary: (base64: string, id: number) => sockets.get(id)?.send(bytesOf(base64)),
  ping() {},
  close: (code: number, reason: string, id: number) => sockets.get(id)?.close(code, reason),
}

/** Android knows of no network until it has looked. */
let hasLooked = isIos

function line() {
  const type = hasLooked ? (navigator.onLine ? 'wifi' : 'none') : 'unknown'
  const isConnected = type === 'wifi'
  // An iPhone only knows its own part of the way.
  const reach = !isIos && { isInternetReachable: isConnected }
  return { type, isConnected, ...reach, details: isConnected ? { isConnectionExpensive: false } : {} }
}

function look() {
  hasLooked = true
  tell('netInfo.networkStatusDidChange', line())
}

addEventListener('online', look)
addEventListener('offline', look)

export const RNCNetInfo = {
  configure() {},
  async getCurrentState() {
    if (!hasLooked) setTimeout(look, 100)
    return line()
  },
}
