import type { IncomingMessage } from 'node:http'

/**
 * The address that a request comes from. Behind a proxy of ours, which `BEHIND_PROXY` tells, it is the last that the
 * request names: that one is the proxy's word, and whatever stands before it the sender's.
 */
export function senderOf({ headers, socket }: IncomingMessage) {
  const named = process.env.BEHIND_PROXY ? String(headers['x-forwarded-for'] ?? '').replace(/^.*,/, '') : ''
  const address = (named.trim() || socket.remoteAddress || '').replace(/^::ffff:/i, '')
  // Whoever has one IPv6 address has all that begin with the same four groups.
  return address.replace(/::.*/, '').split(':', 4).join(':')
}
