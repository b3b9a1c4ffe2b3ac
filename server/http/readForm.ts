import type { IncomingMessage } from 'node:http'
import { finished } from 'node:stream'
import busboy from 'busboy'
import { BadRequest } from './http'

/** What one request may hold besides its files. */
const limits = { bytes: 1024 * 1024, parts: 1000 }

const tooLarge = () => new BadRequest('The request holds too much text.', 413)
const tooManyFields = () => new BadRequest('The form has too many fields.', 413)
const unreadable = () => new BadRequest('The form could not be read.')

/** Is told each part of a form as it arrives. What it throws ends the reading. */
export interface FormReader {
  text(name: string, value: string): void
  /** Has to read the content to its end. The content fails when the form does. */
  file(name: string, content: AsyncIterable<Buffer>, filename: string): Promise<void>
}

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = []
  let size = 0
  try {
    for await (const chunk of request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>) {
      size += chunk.length
      if (size > limits.bytes) break
      chunks.push(chunk)
    }
  } catch {
    throw unreadable()
  }
  if (size > limits.bytes) throw tooLarge()
  return Buffer.concat(chunks).toString('utf8')
}

/** The members of a JSON record as a form would have sent them. */
function jsonEntries(text: string): [string, string][] {
  try {
    return Object.entries(JSON.parse(text || '{}'))
      .filter(([, value]) => value !== null)
      .map(([name, value]) => [name, typeof value === 'string' ? value : JSON.stringify(value)])
  } catch {
    throw unreadable()
  }
}

/** Counted before they are read, which takes its time for half a million. */
function urlencodedEntries(text: string) {
  if (text.split('&', limits.parts + 1).length > limits.parts) throw tooManyFields()
  return [...new URLSearchParams(text)]
}

function multipartParser({ headers }: IncomingMessage) {
  try {
    return busboy({ headers, defParamCharset: 'utf8', limits: { fieldSize: limits.bytes, parts: limits.parts } })
  } catch {
    throw unreadable()
  }
}

async function readMultipart(request: IncomingMessage, reader: FormReader) {
  const parser = multipartParser(request)
  const files: Promise<void>[] = []
  let size = 0
  let problem: unknown

  await new Promise<void>((end) => {
    const fail = (error: unknown) => {
      problem ??= error
      end()
    }
    parser.on('field', (name = '', value = '', { valueTruncated }) => {
      size += name.length + value.length
      if (valueTruncated || size > limits.bytes) fail(tooLarge())
      try {
        if (!problem) reader.text(name, value)
      } catch (error) {
        fail(error)
      }
    })
    parser.on('file', (name = '', content, { filename = '' }) => {
      // An error that nobody listens to would end the process.
      content.on('error', () => fail(unreadable()))
      if (!problem) files.push(reader.file(name, content.iterator({ destroyOnReturn: false }), filename).catch(fail))
    })
    parser.on('partsLimit', () => fail(tooManyFields()))
    parser.on('error', () => fail(unreadable()))
    parser.on('finish', end)
    finished(request, (error) => error && fail(unreadable()))
    request.pipe(parser)
  })

  request.unpipe(parser)
  if (problem) parser.destroy()
  await Promise.all(files)
  if (problem) throw problem
}

/** Reads a multipart, urlencoded or JSON body. When it settles, the reader has no more work under way. */
export async function readForm(request: IncomingMessage, reader: FormReader) {
  const type = request.headers['content-type']?.toLowerCase() ?? ''
  try {
    if (type.startsWith('multipart/form-data')) return await readMultipart(request, reader)
    const body = await readBody(request)
    const entries = type.startsWith('application/json') ? jsonEntries(body) : urlencodedEntries(body)
    if (entries.length > limits.parts) throw tooManyFields()
    for (const [name, value] of entries) reader.text(name, value)
  } finally {
    // Browsers read the answer only when they have sent everything: the rest of a refused form is let through unseen.
    request.resume()
  }
}

/** The fields of a form that takes no files. */
export async function readTexts(request: IncomingMessage) {
  // Without inherited names, so that a field called "constructor" is only a field.
  const texts: Record<string, string | undefined> = Object.create(null)
  await readForm(request, {
    text: (name, value) => void (texts[name] = value),
    file: () => Promise.reject(new BadRequest('No file can be sent here.')),
  })
  return texts
}
