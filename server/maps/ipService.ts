import { sendJson, type Service } from '../http/http'

/** Tells callers their own address, as the public IP look-up does. */
export const ipService: Service = {
  path: '/ip',
  answer(request, response) {
    sendJson(response, { ip: request.socket.remoteAddress?.replace(/^::ffff:/, '') ?? '' })
  },
}
