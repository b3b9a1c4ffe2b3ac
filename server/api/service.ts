import type { IncomingMessage } from 'node:http'
import { BadRequest, sendJson, type Service } from '../http/http'
import { readForm } from '../http/readForm'
import { senderOf } from '../http/sender'
import { withLinksFor } from '../http/shareLink'
import type { Resources } from '../resources'
import type { Database } from '../storage/database'
import { asPromised } from '../promise/asPromised'
import { accepted, invalidToken, Refusal, refuse, refused } from './answers'
import { anotherAccount, type Caller, type Endpoint } from './endpoints'
import { SentForm, type Session } from './sentForm'
import { transact } from './transact'
import { Uploads } from './uploads'

/** Finds the person whom an access token stands for. */
type CallerOf = (db: Database, access_token: string) => Caller | undefined

/** The controller and action of an address ("/Users/Login"), whatever its base and API version. */
const pathOf = ({ pathname }: URL) => /\/api(?:\/v\w+)?(\/\w+(?:\/\w+)?)\/?$/.exec(pathname)?.[1] ?? ''

/** The caller of an endpoint, or nobody for a guest where guests may call it. All others are refused. */
function admit({ isForGuests, fields }: Endpoint, { access_token, user_id }: Session, caller: Caller | undefined) {
  if (!caller && (access_token || !isForGuests)) throw refuse(invalidToken)
  const namesOthers = 'user_id' in fields
  if (!isForGuests && !namesOthers && user_id && user_id !== caller?.user_id) throw anotherAccount()
  return caller
}

/** The way of every request: its form is read, then caller and fields are checked and handled in one transaction. */
async function call(endpoint: Endpoint, request: IncomingMessage, url: URL, resources: Resources, callerOf: CallerOf) {
  const { db } = resources
  const began = Date.now()
  const sender = senderOf(request)
  const userOf = (session: Session) =>
    admit(endpoint, session, session.access_token ? callerOf(db, session.access_token) : undefined)
  const uploads = new Uploads(resources.uploads)
  try {
    const form = new SentForm({ ...endpoint.question?.fields, ...endpoint.fields }, uploads, userOf)
    for (const [name, value] of url.searchParams) form.text(name, value)
    await readForm(request, form)
    return await transact(db, (waitFor) => {
      const user = userOf(form.session)
      const asked = endpoint.question && form.has(endpoint.question.fields) ? endpoint.question : endpoint
      const handle = () => asked.handle({ ...resources, user, began, sender, fields: form.read(asked.fields), waitFor })
      return withLinksFor(request, handle)
    })
  } catch (error) {
    await uploads.discard()
    throw error instanceof BadRequest ? refuse(error.message) : error
  }
}

/** Answers the requests to the marketplace server. */
export function marketplaceService(endpoints: Endpoint[], callerOf: CallerOf): Service['answer'] {
  const byPath = new Map<string, Endpoint>()
  for (const endpoint of endpoints) {
    if (byPath.has(endpoint.path)) throw new Error(`${endpoint.path} has two handlers.`)
    byPath.set(endpoint.path, endpoint)
  }

  return async (request, response, url, resources) => {
    const endpoint = byPath.get(pathOf(url))
    if (!endpoint) throw new BadRequest('There is no such endpoint.', 404)
    try {
      sendJson(response, asPromised(endpoint.path, accepted(await call(endpoint, request, url, resources, callerOf))))
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      sendJson(response, asPromised(endpoint.path, refused(error)))
    }
  }
}
