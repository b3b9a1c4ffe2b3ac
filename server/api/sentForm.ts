import type { FormReader } from '../http/readForm'
import { refuse } from './answers'
import { readShape, refuseField, tooMany, type Shape } from './field'
import { PrivateFile, type Upload, type Uploads } from './uploads'

/** What the app adds to every request of somebody who is logged in. */
export interface Session {
  access_token?: string
  user_id?: string
}

/** Collects, while a request arrives, what its endpoint has declared, and nothing else. */
export class SentForm implements FormReader {
  readonly session: Session = {}
  private readonly values = new Map<string, (string | Upload | PrivateFile | undefined)[]>()

  constructor(
    private readonly shape: Shape,
    private readonly uploads: Uploads,
    /** Refuses a caller who may not send files. It is asked before the first byte of one is written. */
    private readonly admit: (session: Session) => void,
  ) {
    for (const name of Object.keys(shape)) this.values.set(name, [])
  }

  text(name: string, value: string) {
    if (name === 'access_token' || name === 'user_id') this.session[name] = value
    // The sender's, where `user_id` is somebody else.
    if (name === 'sender_token') this.session.access_token = value
    this.values.get(name)?.push(value)
  }

  async file(name: string, content: AsyncIterable<Buffer>, filename: string) {
    const values = this.values.get(name)
    const { kinds, most = 1, isPrivate } = (values && this.shape[name]?.traits) ?? {}
    if (!values || !kinds) throw refuseField(name.slice(0, 60), 'can’t be a file')
    // Not "Invalid Token": the token may still come, and the app would end a good session.
    if (!this.session.access_token)
      throw refuse('Please log in to send files. The access token has to come before them.')
    this.admit(this.session)
    if (values.length >= most) throw tooMany(name, most)
    // Its place is taken now: a small file may be complete before the one in front of it.
    const place = values.push(undefined) - 1
    values[place] = isPrivate
      ? await PrivateFile.receive(content, kinds)
      : await this.uploads.receive(content, filename, kinds)
  }

  has = (fields: Shape) => Object.keys(fields).every((name) => this.values.get(name)?.length)

  /** These of the declared fields, checked and typed. Of a single field that was sent twice, the last one counts. */
  read(fields: Shape) {
    return readShape(fields, (name, { traits }) => {
      const values = this.values.get(name) ?? []
      // A form has no empty lists: it sends the name once, empty, or not at all.
      const isList = traits.most !== undefined && (values.length > 1 || !!values[0])
      return isList ? values : values.at(-1)
    })
  }
}
