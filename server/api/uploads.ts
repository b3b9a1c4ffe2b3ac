import { createHash, randomUUID } from 'node:crypto'
import { copyFileSync, existsSync, rmSync, statSync } from 'node:fs'
import { mkdir, open, rm, type FileHandle } from 'node:fs/promises'
import { basename, extname, join } from 'node:path'
import { sentId } from '@/toolkit/rules/media'
import type { Resources } from '../resources'
import { refuse } from './answers'
import { fileKinds, formatOf, headLength, megabytesOf, type FileKind } from './fileKinds'

/** A file that has arrived. */
export class Upload {
  constructor(
    /** The server's name for it: records keep this, and `uploadAddress` says where it is served. */
    readonly name: string,
    readonly kind: FileKind,
    /** What the sender called it. Other fields may refer to it so; no more than its `sentId` becomes part of a path. */
    readonly sentName: string,
    /** The same for the same content. */
    readonly digest = '',
  ) {}
}

/**
 * Deletes a file that its record no longer names, once that change is committed. The name comes from the record, never
 * from a form. It may be empty, or that of a demo picture, which lies elsewhere and stays.
 */
export function removeUpload({ db, uploads }: Pick<Resources, 'db' | 'uploads'>, name: string | undefined) {
  if (name) db.afterCommit(() => rmSync(join(uploads, basename(name)), { force: true }))
}

/**
 * The name of a copy, for a record that shows the file of another one and may outlive it. A demo picture needs none, as
 * it always stays.
 */
export function copyUpload({ db, uploads }: Pick<Resources, 'db' | 'uploads'>, name: string) {
  const original = join(uploads, name)
  if (!name || !existsSync(original)) return name
  const copy = `${randomUUID()}${extname(name)}`
  db.afterCommit(() => copyFileSync(original, join(uploads, copy)))
  return copy
}

/**
 * Whether a form has sent a record's own file back, as one does that saves its record unchanged: under the name by which we
 * serve it, and as long as it is. The length also tells a file that its owner saved from the app, edited and chose anew.
 */
function isSentBack({ uploads }: Pick<Resources, 'uploads'>, name: string, sent: Upload) {
  if (!name || sent.sentName !== basename(name)) return false
  const lengthOf = (file: string) => statSync(join(uploads, file), { throwIfNoEntry: false })?.size
  const length = lengthOf(name)
  // A demo picture lies elsewhere.
  return length === undefined || length === lengthOf(sent.name)
}

/**
 * The name of a record's file from now on, where its form sends the file with each save. An unchanged one stays at its
 * address, so that the form can be sent again after a lost answer.
 */
export function exchangeUpload(resources: Pick<Resources, 'db' | 'uploads'>, name = '', sent?: Upload) {
  const isUnchanged = sent !== undefined && isSentBack(resources, name, sent)
  removeUpload(resources, isUnchanged ? sent.name : name)
  return isUnchanged ? name : (sent?.name ?? '')
}

/** The same content, whose first piece is long enough to tell the format. */
async function* withHead(content: AsyncIterable<Buffer>) {
  let head: Buffer | undefined = Buffer.alloc(0)
  for await (const piece of content) {
    if (!head) yield piece
    else if ((head = Buffer.concat([head, piece])).length >= headLength) {
      yield head
      head = undefined
    }
  }
  if (head) yield head
}

/** The format of a file, and its pieces, if it is of one of the kinds. They end in a refusal if it is too large. */
async function admit(content: AsyncIterable<Buffer>, kinds: readonly FileKind[]) {
  const pieces = withHead(content)
  const { value: head = Buffer.alloc(0) } = await pieces.next()
  const format = formatOf(head, kinds)
  if (!format) throw refuse(`Please choose a ${kinds.join(' or a ')}.`)
  const { kind } = format

  async function* withinLimit() {
    let size = head.length
    yield head
    for await (const piece of pieces) {
      size += piece.length
      if (size > fileKinds[kind].bytes) throw refuse(`This ${kind} is too large: ${megabytesOf(kind)} MB at most.`)
      yield piece
    }
  }
  return { format, pieces: withinLimit() }
}

/**
 * A file that is nobody else's business. Its bytes go into its record and never to the disk by themselves: whatever lies
 * among the uploads opens for anybody who knows its name.
 */
export class PrivateFile {
  constructor(readonly bytes: Buffer) {}

  static async receive(content: AsyncIterable<Buffer>, kinds: readonly FileKind[]) {
    const { pieces } = await admit(content, kinds)
    const arrived: Buffer[] = []
    for await (const piece of pieces) arrived.push(piece)
    return new PrivateFile(Buffer.concat(arrived))
  }
}

/** The files of one request. They stay in the folder unless they are discarded. */
export class Uploads {
  private readonly paths: string[] = []

  constructor(private readonly folder: string) {}

  /** Writes a file to the folder, if it is of one of the kinds and within that kind's size. */
  async receive(content: AsyncIterable<Buffer>, sentName: string, kinds: readonly FileKind[]) {
    const { format, pieces } = await admit(content, kinds)
    const name = [sentId(sentName), randomUUID(), format.ending].filter(Boolean).join('.')
    const file = await this.create(name)
    const hash = createHash('sha256')
    try {
      for await (const piece of pieces) {
        hash.update(piece)
        await file.appendFile(piece)
      }
    } finally {
      await file.close()
    }
    return new Upload(name, format.kind, sentName, hash.digest('hex'))
  }

  async discard() {
    await Promise.all(this.paths.map((path) => rm(path, { force: true })))
  }

  private async create(name: string): Promise<FileHandle> {
    await mkdir(this.folder, { recursive: true })
    const path = join(this.folder, name)
    const file = await open(path, 'wx')
    this.paths.push(path)
    return file
  }
}
