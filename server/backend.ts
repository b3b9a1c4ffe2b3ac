import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { marketplaceService } from './api/service'
import { Chat } from './chat/chat'
import { chatTables } from './chat/tables'
import { consoleService } from './console/consoleService'
import { demoLoginsService } from './console/demoLoginsService'
import { features } from './features'
import { callerOf } from './features/accounts/sessions'
import { fillOrderFollowers } from './features/orders/moveOrder'
import { fillProfiles } from './features/people/profileAdditions'
import { carrierPages } from './features/shipping/carrierPages'
import { sendFile } from './http/files'
import { isForKnownHost } from './http/hosts'
import { BadRequest, sendJson, type Service } from './http/http'
import { fetchIdentityKeys, type IdentityKeys } from './http/identityKeys'
import { fillLeavings } from './leaving'
import { ipService } from './maps/ipService'
import { geolocationService, mapsService } from './maps/mapsService'
import { zipcodes } from './maps/zipcodes'
import { Payments } from './payments/payments'
import { paymentsService } from './payments/paymentsService'
import { paymentTables } from './payments/tables'
import { Outbox } from './push/outbox'
import { pushStream } from './push/pushStream'
import { outboxTables } from './push/tables'
import type { Resources } from './resources'
import { openNeighbourhood, photoFolder } from './storage/neighbourhood'
import { hour } from './time'

export interface BackendOptions {
  port?: number
  /** "0.0.0.0" lets phones of the same network in. */
  host?: string
  /** A file, or ":memory:". */
  database?: string
  /** Folder for what people upload. */
  uploads?: string
  /** Folder of the exported browser app. */
  app?: string
  /** Begin with the demo neighbourhood. */
  seed?: boolean
  /** Put the database aside if one of its table steps has been edited since. */
  developing?: boolean
  /** Weak but quick password hashes, for tests. */
  cheapPasswords?: boolean
  /** Where the public keys of sign-in providers come from. */
  identityKeys?: IdentityKeys
}

export interface Backend extends Resources {
  address: string
  port: number
  close(): Promise<void>
}

/** The outside services that the app finds here; whatever they don't answer is the app itself. */
const services: Service[] = [
  ipService,
  mapsService,
  geolocationService,
  paymentsService,
  carrierPages,
  pushStream,
  consoleService,
  demoLoginsService,
]

export const tables = [outboxTables, chatTables, paymentTables, ...features.flatMap((feature) => feature.tables ?? [])]
export const seeds = features.flatMap((feature) => feature.seeds ?? [])
const endpoints = features.flatMap((feature) => feature.endpoints ?? [])
fillProfiles(features.flatMap(({ profile }) => profile ?? []))
fillOrderFollowers(features.flatMap(({ followOrder }) => followOrder ?? []))
fillLeavings(features.flatMap(({ leaving }) => leaving ?? []))
const answerMarketplace = marketplaceService(endpoints, callerOf)

/** While developing, the app comes from another port of this machine. */
function allowLocalOrigin(request: IncomingMessage, response: ServerResponse) {
  const { origin } = request.headers
  response.setHeader('Vary', 'Origin')
  if (!origin || !/^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/.test(origin)) return
  response.setHeader('Access-Control-Allow-Origin', origin)
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE, OPTIONS')
  response.setHeader('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*')
}

/** Seconds to keep a file whose content never changes under its name: a year. */
const lasting = 31_536_000
const lastingFolders = ['/_expo/', '/assets/', '/fonts/']

const isUnder = (path: string, base: string) => path === base || path.startsWith(`${base}/`)

/** Starts everything that the app finds outside of the phone, on one address. */
export async function startBackend({
  port = 0,
  host = '127.0.0.1',
  database = ':memory:',
  uploads = join(tmpdir(), `vicinora-uploads-${process.pid}`),
  app,
  seed = true,
  developing = false,
  cheapPasswords = false,
  identityKeys = fetchIdentityKeys,
}: BackendOptions = {}): Promise<Backend> {
  zipcodes() // read now, so that the first visitor doesn't wait for it
  const db = openNeighbourhood(database, { tables, seeds: seed ? seeds : [], cheapPasswords, developing })

  const sendUpload = async (request: IncomingMessage, response: ServerResponse, name: string) =>
    (await sendFile(request, response, uploads, name, lasting)) ||
    (await sendFile(request, response, photoFolder, name, 3600))

  /** The exported app; paths that name no file are screens of it. */
  const sendApp = async (request: IncomingMessage, response: ServerResponse, path: string) => {
    if (!app) return false
    const isLasting = lastingFolders.some((folder) => path.startsWith(folder))
    if (await sendFile(request, response, app, path, isLasting ? lasting : 0)) return true
    return !/\.\w+$/.test(path) && sendFile(request, response, app, 'index.html', 0)
  }

  /** What can't be done now, on a full disk for instance, is tried again with the next request. */
  const catchUpAll = () => {
    for (const { catchUp } of features) {
      try {
        catchUp?.(backend)
      } catch (error) {
        console.error('Something has fallen due and could not be done:', error)
      }
    }
  }

  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    if (!isForKnownHost(request)) throw new BadRequest('Call this machine "localhost", or by its IP address.', 403)
    if (!request.url?.startsWith('/')) throw new BadRequest('The address has to be a path.')
    const url = new URL(`http://backend${request.url}`)
    const path = decodeURIComponent(url.pathname)
    allowLocalOrigin(request, response)
    if (request.method === 'OPTIONS') return void response.writeHead(204).end()
    const service = services.find((candidate) => isUnder(path, candidate.path))
    if (service) return service.answer(request, response, url, backend)
    if (path.includes('/api/')) {
      catchUpAll()
      return answerMarketplace(request, response, url, backend)
    }
    const found = path.startsWith('/uploads/')
      ? await sendUpload(request, response, path.slice('/uploads/'.length))
      : await sendApp(request, response, path)
    if (!found) response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  }

  // A large video takes its time over a slow line, and would be cut off after five minutes.
  const server = createServer({ requestTimeout: hour }, (request, response) => {
    answer(request, response).catch((error: unknown) => {
      const bad = error instanceof BadRequest || error instanceof URIError
      if (!bad) console.error(`${request.method} ${request.url?.split('?')[0]} failed:`, error)
      if (response.headersSent) response.destroy()
      else {
        const status = error instanceof BadRequest ? error.status : bad ? 400 : 500
        sendJson(response, { status: false, message: bad ? error.message : 'Some error occurred', data: [] }, status)
      }
    })
  })

  const chat = new Chat(db)
  server.on('upgrade', (request, socket, head) =>
    isForKnownHost(request) ? chat.upgrade(request, socket, head) : socket.destroy(),
  )
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, host, resolve)
  })
  const taken = (server.address() as AddressInfo).port

  const backend: Backend = {
    address: `http://127.0.0.1:${taken}`,
    port: taken,
    db,
    outbox: new Outbox(db),
    payments: new Payments(db),
    chat: chat.store,
    uploads,
    cheapPasswords,
    identityKeys,
    close: () =>
      new Promise((resolve) => {
        chat.close()
        server.close(() => {
          db.close()
          resolve()
        })
        server.closeAllConnections()
      }),
  }
  return backend
}
