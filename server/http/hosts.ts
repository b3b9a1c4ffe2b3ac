import type { IncomingMessage } from 'node:http'
import { isIP } from 'node:net'

/** What the sender calls this machine, without port and brackets. */
function hostOf({ headers: { host = '' } }: IncomingMessage) {
  const [, bracketed, plain] = /^(?:\[([\da-f:.]+)\]|([\w.-]+))(?::\d+)?$/.exec(host.toLowerCase()) ?? []
  return bracketed ?? plain ?? ''
}

/**
 * Any web site can point its own name at this machine, and its pages could then read our answers as theirs. Nobody can
 * do that with "localhost" or with a number, which is what phones and emulators use.
 */
export function isForKnownHost(request: IncomingMessage) {
  const host = hostOf(request)
  return host === 'localhost' || isIP(host) !== 0
}

const isLoopback = (address = '') => isIP(address) !== 0 && /^(::1$|(::ffff:)?127\.)/.test(address)

/** The name counts too: what an emulator or a proxy on this machine passes on also arrives by loopback. */
export function isFromThisMachine(request: IncomingMessage) {
  const host = hostOf(request)
  if (request.headers['x-forwarded-for']) return false
  return isLoopback(request.socket.remoteAddress) && (host === 'localhost' || isLoopback(host))
}
