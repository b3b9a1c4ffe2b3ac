import type { IncomingMessage, ServerResponse } from 'node:http'
import { Refusal } from '../api/answers'
import { formatOf, headLength } from '../api/fileKinds'
import { transact } from '../api/transact'
import { features } from '../features'
import { contentTypeOf, sendFile } from '../http/files'
import { isFromThisMachine } from '../http/hosts'
import { BadRequest, sendJson, type Service } from '../http/http'
import { readTexts } from '../http/readForm'
import type { Resources } from '../resources'
import type { Choice, NextStep } from './consoleAction'
import { mostChoices } from './latestChoices'
import { pushData, pushKinds } from './pushKinds'

type Fields = Record<string, string | undefined>

/** Stands for all devices on which nobody is logged in. */
const guests = 'guests'

const actions = features.flatMap(({ consoleActions = [] }) => consoleActions)
const lists = features.flatMap(({ consoleLists = [] }) => consoleLists)

const isOffered = ({ inApp }: Choice) => !inApp

/** A record that waits for its next step. */
export interface Waiting extends NextStep {
  /** What the button posts. Both are left out where somebody who can log in does it in the app. */
  action?: number
  id?: string
}

const waitingAmong = (offered: Choice[][]): Waiting[] =>
  offered
    .flatMap((choices, action) =>
      choices.flatMap(({ id, waits, inApp }) => {
        if (!waits) return []
        return inApp ? { ...waits, step: `${waits.step}, in the app` } : { ...waits, action, id }
      }),
    )
    .sort((one, other) => other.at.localeCompare(one.at))
    .slice(0, mostChoices)

/** All that the page shows. */
function overview(resources: Resources) {
  const { db, outbox } = resources
  const offered = actions.map(({ choices }) => choices(resources))
  return {
    messages: outbox.list(),
    people: [
      ...db.all('SELECT user_id, first_name, email FROM user WHERE deleted_at IS NULL ORDER BY first_name'),
      { user_id: guests, first_name: 'Guests', email: 'all who are not logged in' },
    ],
    kinds: pushKinds(resources),
    waiting: waitingAmong(offered),
    actions: actions.map(({ person, label }, number) => ({
      person,
      label,
      choices: offered[number]?.filter(isOffered).map(({ id, label }) => ({ id, label })),
    })),
    lists: lists.map(({ title, entries }) => ({ title, entries: entries(resources) })),
  }
}

function sendPush({ db, outbox }: Resources, { user_id, type = '', id = '', title, body }: Fields) {
  const data = pushData(type, id)
  if (!user_id || !data) throw new BadRequest('A push needs a person and something to open.')
  const payload = { title, body, data }
  if (user_id !== guests) {
    const isWanted = db.get("SELECT 1 FROM user WHERE user_id = ? AND notification = '1'", user_id)
    if (!isWanted) throw new BadRequest('This person has switched pushes off.')
    return outbox.push({ user_id, payload })
  }
  const devices = db.all<{ device_token: string }>(`SELECT device_token FROM guest_device WHERE device_token <> ''`)
  if (!devices.length) throw new BadRequest('No guest has opened the app yet.')
  for (const { device_token } of devices) outbox.push({ device_token, payload })
}

function act(resources: Resources, { action, id = '' }: Fields) {
  const chosen = actions[Number(action)]
  if (!chosen?.choices(resources).some((choice) => isOffered(choice) && choice.id === id))
    throw new BadRequest('This is no longer possible.')
  chosen.run(resources, id)
}

const changes: Record<string, (resources: Resources, fields: Fields) => void> = {
  '/console/push': sendPush,
  '/console/act': act,
}

/** Kept by nobody: neither by the browser, nor by another page that shows it. */
function sendPicture(response: ServerResponse, { searchParams }: URL, resources: Resources) {
  const list = lists[Number(searchParams.get('list'))]
  const picture = list?.picture?.(resources, searchParams.get('name') ?? '')
  if (!picture) throw new BadRequest('There is no such picture any more.', 404)
  const format = formatOf(Buffer.from(picture.subarray(0, headLength)), ['picture'])
  response
    .writeHead(200, {
      'Content-Type': contentTypeOf(`picture.${format?.ending}`),
      'Cache-Control': 'no-store',
      'Cross-Origin-Resource-Policy': 'same-origin',
    })
    .end(picture)
}

/** Its codes open any account: it is neither for other devices, nor for other pages in this machine's browser. */
function refuseOthers(request: IncomingMessage) {
  const { origin, host } = request.headers
  if (isFromThisMachine(request) && (origin === undefined || origin === `http://${host}`)) return
  const address = `http://localhost:${request.socket.localPort}/console`
  throw new BadRequest(`The console opens only on the machine that runs it, at ${address}`, 403)
}

/** The page for whoever tries the system alone: what it sent, and buttons that play the others. */
export const consoleService: Service = {
  path: '/console',
  async answer(request, response, url, resources) {
    refuseOthers(request)
    // Nor inside of another page, where a click meant for something else would press its buttons.
    response.setHeader('Content-Security-Policy', "frame-ancestors 'none'")
    if (url.pathname === '/console/overview') return sendJson(response, overview(resources))
    if (url.pathname === '/console/picture') return sendPicture(response, url, resources)
    const change = changes[url.pathname]
    if (!change) return void (await sendFile(request, response, import.meta.dirname, 'console.html', 0))
    if (request.method !== 'POST') throw new BadRequest('A change has to be posted.', 405)
    const fields = await readTexts(request)
    await transact(resources.db, () => change(resources, fields)).catch((error: unknown) => {
      // Buttons do their work through the same functions as handlers, which may refuse.
      throw error instanceof Refusal ? new BadRequest(error.message) : error
    })
    sendJson(response, {})
  },
}
