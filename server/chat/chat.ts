import { randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import { paths } from '@/features/chat/paths'
import { callerOf } from '../features/accounts/sessions'
import type { Database } from '../storage/database'
import { ChatStore, denied, Refused, type Write } from './chatStore'
import { Listen, type News, type Read } from './listen'
import type { Query } from './query'
import { isDeeperThan, pathOf, type Path, type Value } from './values'

/** The fields that requests of the client may have. */
interface Body {
  /** Path. */
  p?: string
  /** Data. */
  d?: unknown
  /** Fingerprint of the value that a transaction started from. */
  h?: string
  q?: Query
  /** Number that the client gives to a limited query. */
  t?: number
  cred?: string
}

function isWellFormed({ p = '', h = '', cred = '', t = 0, q = {} }: Body) {
  if (q === null || isDeeperThan(q, 1)) return false
  return [p, h, cred].every((text) => typeof text === 'string') && [t, q.l ?? 1].every(Number.isSafeInteger)
}

/** A merge names several paths below its own. */
function mergeOf({ p = '', d }: Body): Write[] {
  return Object.entries(typeof d === 'object' && d ? d : {}).map(([below, value]) => ({
    path: [...pathOf(p), ...pathOf(below)],
    value,
  }))
}

const putOf = ({ p = '', d }: Body): Write[] => [{ path: pathOf(p), value: d }]

const listenKey = ({ p = '', q }: Body) => JSON.stringify([pathOf(p), q ?? null])

/** The query of a request, if it asks for less than all. */
function queryOf({ q = {} }: Body) {
  if (q.i && q.i !== '.key') throw new Refused('unsupported', 'Queries are answered in the order of keys only')
  return Object.keys(q).length ? q : undefined
}

/** The client says at least every 45 seconds that it is there. */
const longestSilence = 120_000

/** Each is read anew with every change. The app has three for a conversation. */
const mostListens = 500

/** One open client. It can do nothing before it has signed in. */
class Connection {
  private token = ''
  private readonly listens = new Map<string, Listen>()
  private readonly stopHearing: () => void
  private readonly silence = setTimeout(() => this.end(), longestSilence)
  private readonly atClose = new Map<string, () => void>()
  /** Frames that are still to come of a message sent in parts, and those that came. */
  private awaited = 0
  private parts: string[] = []

  constructor(
    private readonly socket: WebSocket,
    private readonly db: Database,
    private readonly store: ChatStore,
    host: string,
  ) {
    const handshake = { ts: Date.now(), v: '5', h: host, s: randomUUID() }
    this.send({ t: 'c', d: { t: 'h', d: handshake } })
    this.stopHearing = store.onChange((cells) => this.tell(cells))
    socket.on('message', (frame) => {
      this.silence.refresh()
      this.receive(String(frame))
    })
    socket.on('error', () => socket.terminate())
    socket.on('close', () => this.end())
  }

  /** Leaves what the client asked to be written when it goes away. */
  end() {
    clearTimeout(this.silence)
    this.stopHearing()
    for (const write of this.atClose.values()) this.tryTo(write)
    this.atClose.clear()
    this.socket.terminate()
  }

  /** Asked anew each time, so that a login that has ended ends here too. */
  private get user() {
    const caller = callerOf(this.db, this.token)
    if (!caller) throw denied()
    return caller.user_id
  }

  private reader(): Read {
    const { user } = this
    return (path, query) => this.store.read(path, user, query)
  }

  /** Takes only that somebody is gone, which is true even if their login has ended by then. */
  private writeAtClose({ p = '' }: Body, writes: Write[]) {
    const { user } = this
    const isAbsence = ({ path, value }: Write) =>
      value === 'OFFLINE' && path.join('/') === paths.presence(path[1] ?? '', user)
    if (!writes.every(isAbsence)) throw denied()
    this.atClose.set(p, () => this.store.write(writes, user))
  }

  /** What the client can ask for, by the names of the protocol. */
  private readonly requests: Record<string, (body: Body) => Value | void> = {
    gauth: ({ cred = '' }) => {
      this.token = cred
      if (!callerOf(this.db, cred)) throw new Refused('invalid_token', 'The token is not valid')
    },
    unauth: () => {
      this.token = ''
      this.listens.clear()
      this.atClose.clear()
    },
    q: (body) => {
      if (this.listens.size >= mostListens) throw new Refused('unsupported', 'Too much is listened to at once')
      const listen = new Listen(pathOf(body.p ?? ''), queryOf(body), body.t)
      this.sendNews(listen.whole(this.reader()))
      this.listens.set(listenKey(body), listen)
    },
    n: (body) => void this.listens.delete(listenKey(body)),
    g: (body) => this.reader()(pathOf(body.p ?? ''), queryOf(body)),
    p: (body) => this.store.write(putOf(body), this.user, body.h),
    m: (body) => this.store.write(mergeOf(body), this.user),
    o: (body) => this.writeAtClose(body, putOf(body)),
    om: (body) => this.writeAtClose(body, mergeOf(body)),
    oc: ({ p = '' }) => void this.atClose.delete(p),
    s: () => undefined,
  }

  private receive(frame: string) {
    if (this.awaited) {
      this.parts.push(frame)
      if (--this.awaited) return
      frame = this.parts.join('')
      this.parts = []
    } else if (/^\d{1,2}$/.test(frame)) {
      // A bare 0 keeps the connection alive, another number announces a message in so many parts.
      this.awaited = Number(frame)
      return
    }
    this.tryTo(() => {
      const { t, d } = JSON.parse(frame) ?? {}
      if (t === 'd' && typeof d?.r === 'number' && typeof d.a === 'string') this.answer(d.r, d.a, d.b ?? {})
    })
  }

  private answer(r: number, action: string, body: Body) {
    const respond = (s: string, d: Value) => this.send({ t: 'd', d: { r, b: { s, d } } })
    try {
      const request = Object.hasOwn(this.requests, action) ? this.requests[action] : undefined
      if (!request) throw new Refused('unsupported', `"${action}" is not answered here`)
      if (!isWellFormed(body)) throw new Refused('malformed', 'The request could not be read')
      const value = request(body)
      respond('ok', value === undefined ? {} : value)
    } catch (error) {
      if (!(error instanceof Refused)) throw error
      respond(error.status, error.message)
    }
  }

  private tell(cells: Path[]) {
    for (const listen of this.listens.values()) {
      if (listen.isTouchedBy(cells)) this.tryTo(() => this.sendNews(listen.after(cells, this.reader())))
    }
  }

  private sendNews(news: News | undefined) {
    if (news) this.send({ t: 'd', d: news })
  }

  private send(message: object) {
    this.socket.send(JSON.stringify(message))
  }

  /** Nothing that one client sends may reach the others or end the server. */
  private tryTo(work: () => void) {
    try {
      work()
    } catch (error) {
      if (!(error instanceof Refused || error instanceof SyntaxError)) console.error('Chat request failed:', error)
    }
  }
}

/** The real-time database of the chat, as its official client speaks with it over a WebSocket. */
export class Chat {
  readonly store: ChatStore
  private readonly connections = new Set<Connection>()
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 65_536 })

  constructor(private readonly db: Database) {
    this.store = new ChatStore(db)
  }

  /** Takes over a connection that asks to become a WebSocket. */
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    if (!request.url?.startsWith('/.ws?')) return void socket.destroy()
    this.server.handleUpgrade(request, socket, head, (client) => {
      const connection = new Connection(client, this.db, this.store, request.headers.host ?? '')
      this.connections.add(connection)
      client.on('close', () => this.connections.delete(connection))
    })
  }

  close() {
    for (const connection of this.connections) connection.end()
  }
}
