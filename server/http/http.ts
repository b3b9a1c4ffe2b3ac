import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Resources } from '../resources'
import { acceptedEncodings } from './encodings'

/** Answers everything under its path. */
export interface Service {
  path: string
  answer(request: IncomingMessage, response: ServerResponse, url: URL, resources: Resources): void | Promise<void>
}

/** A request that can't be answered as sent; the message is for whoever sent it. */
export class BadRequest extends Error {
  constructor(
    message: string,
    readonly status = 400,
  ) {
    super(message)
  }
}

/** Less than this travels in one packet anyway. */
const worthCompressing = 1024

export function sendJson(response: ServerResponse, value: unknown, status = 200) {
  const json = Buffer.from(JSON.stringify(value))
  const [encoding] = json.length < worthCompressing ? [] : acceptedEncodings(response.req)
  const body = encoding?.compress(json) ?? json
  response.appendHeader('Vary', 'Accept-Encoding')
  response.writeHead(status, {
    'Content-Type': 'application/json; charset=utf-8',
    'Content-Length': body.length,
    'Cache-Control': 'no-store',
    ...(encoding && { 'Content-Encoding': encoding.name }),
  })
  response.end(body)
}
