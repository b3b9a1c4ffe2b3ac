import { randomUUID } from 'node:crypto'
import { createWriteStream } from 'node:fs'
import { mkdir, rm } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join } from 'node:path'
import { finished, pipeline } from 'node:stream/promises'
import busboy from 'busboy'
import type { Backend } from '../backend'
import { acceptedEncodings } from './encodings'
import { uploadTypes } from './files'

/** Answers everything under its path. */
export interface Service {
  path: string
  answer(request: IncomingMessage, response: ServerResponse, url: URL, backend: Backend): void | Promise<void>
}

export interface UploadedFile {
  /** The name under which the file is kept and served: `/uploads/<name>`. */
  name: string
  path: string
  type: string
  /** The name that the sender gave it. */
  originalName: string
}

export interface Form {
  fields: Record<string, string>
  files: Record<string, UploadedFile[]>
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

const megabyte = 1024 * 1024
const bodyLimit = 4 * megabyte
const fileLimit = 200 * megabyte

function extensionOf(filename: string, type: string) {
  const extension = extname(filename).toLowerCase()
  if (extension in uploadTypes) return extension
  return Object.keys(uploadTypes).find((known) => uploadTypes[known] === type)
}

async function readText(request: IncomingMessage) {
  const chunks: Buffer[] = []
  let size = 0
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length
    if (size <= bodyLimit) chunks.push(chunk)
  }
  if (size > bodyLimit) throw new BadRequest('The request is too large.', 413)
  return Buffer.concat(chunks).toString('utf8')
}

/** A record without inherited names, so that a field called "constructor" is only a field. */
const emptyRecord = <Item>(): Record<string, Item> => Object.create(null)

function textFields(entries: Iterable<readonly [string, unknown]>) {
  const fields = emptyRecord<string>()
  for (const [name, value] of entries) {
    if (value === null || value === undefined) continue
    fields[name] = typeof value === 'object' ? JSON.stringify(value) : String(value)
  }
  return fields
}

async function readJson(request: IncomingMessage): Promise<Form> {
  const text = await readText(request)
  try {
    const record: unknown = JSON.parse(text || '{}')
    if (typeof record === 'object' && record) return { fields: textFields(Object.entries(record)), files: {} }
  } catch {
    // refused below, like any text that holds no record
  }
  throw new BadRequest('The request is no readable JSON record.')
}

async function readMultipart(request: IncomingMessage, uploadsFolder?: string): Promise<Form> {
  const form: Form = { fields: emptyRecord(), files: emptyRecord() }
  const parser = busboy({
    headers: request.headers,
    defParamCharset: 'utf8',
    limits: { fieldSize: bodyLimit, fields: 1000, files: 30, fileSize: fileLimit },
  })
  const writing: Promise<void>[] = []
  let problem: Error | undefined

  parser.on('field', (name, value) => (form.fields[name] = value))
  parser.on('file', (field, stream, { filename, mimeType }) => {
    const extension = filename && extensionOf(filename, mimeType)
    if (!uploadsFolder || !extension) {
      if (filename) problem ??= new BadRequest(`"${filename}" is no kind of file that can be uploaded.`)
      stream.resume()
      return
    }
    const name = randomUUID() + extension
    const file = {
      name,
      path: join(uploadsFolder, name),
      type: uploadTypes[extension] ?? mimeType,
      originalName: filename,
    }
    const files = (form.files[field] ??= [])
    files.push(file)
    stream.on('limit', () => (problem ??= new BadRequest(`"${filename}" is too large.`, 413)))
    const target = createWriteStream(file.path)
    // The answer waits for the end of the request, so a file that can't be kept is read all the same.
    target.once('error', () => stream.resume())
    stream.once('error', (error) => target.destroy(error))
    writing.push(finished(stream.pipe(target)).catch((error) => void (problem ??= error)))
  })

  if (uploadsFolder) await mkdir(uploadsFolder, { recursive: true })
  try {
    await pipeline(request, parser)
  } catch {
    problem = new BadRequest('The form could not be read.')
  }
  await Promise.all(writing)
  if (!problem) return form
  await discardFiles(form)
  throw problem
}

/** Removes the uploads of a form that was refused. */
export async function discardFiles({ files }: Form) {
  await Promise.all(Object.values(files).flatMap((list) => list.map(({ path }) => rm(path, { force: true }))))
}

/** The fields and files of a multipart, urlencoded or JSON body; files are kept in the uploads folder. */
export async function readForm(request: IncomingMessage, uploadsFolder?: string): Promise<Form> {
  const type = request.headers['content-type'] ?? ''
  if (type.startsWith('multipart/form-data')) return readMultipart(request, uploadsFolder)
  if (type.startsWith('application/json')) return readJson(request)
  return { fields: textFields(new URLSearchParams(await readText(request))), files: {} }
}
