import type { IncomingMessage, ServerResponse } from 'node:http'
import * as endpointTable from '@/core/api/endpoints'
import type { Backend } from '../backend'
import { callerOf } from '../features/accounts/sessions'
import { BadRequest, discardFiles, readForm, sendJson, type Form } from '../http/http'
import { Answer, Refusal, refuse, routeOf, type Context, type Endpoint, type EndpointTable } from './endpoints'

type Handlers = ReadonlyMap<string, Endpoint>

/** The handlers of all features, by route. */
export function handlersOf(tables: EndpointTable[]): Handlers {
  const handlers = new Map<string, Endpoint>()
  for (const [route, endpoint] of tables.flatMap((table) => [...table.handlers])) {
    if (handlers.has(route)) throw new Error(`${route} has two handlers.`)
    handlers.set(route, endpoint)
  }
  return handlers
}

/** What screens ask by themselves: nobody waits for these, so their refusal shows no message. */
const askedByScreens = new Set<string>([
  endpointTable.OrdersApi.PENDING_BADGE_COUNTS,
  endpointTable.OfferApi.OFFER_LIST,
  endpointTable.wishlistApi.WISHLIST,
  endpointTable.subscriptionApi.GET_SUBSCRIPTION_PLAN,
  endpointTable.subscriptionApi.GET_SUBSCRIPTION_DETAILS,
  endpointTable.slidersApi.HOME_SLIDER,
  endpointTable.productApi.SELLER_PRODUCT_LIST,
  endpointTable.productApi.SELLER_STORE_CATEGORIES_LIST,
  endpointTable.feedcategoriesApi.SELLER_FEED_LIST_DATA,
  endpointTable.EVENT_APIS.SELLEREVENTLIST,
  endpointTable.DEALS_APIS.SELLERDEALLIST,
  endpointTable.jobsApi.SELLER_JOB_LIST,
  endpointTable.PremiumTabApi.GET_CUSTOME_TAB,
  endpointTable.boostIsEnable.CHECK_BOOST_IS_ENABLE,
])

/** The endpoints that the app knows, by route: what has no handler yet says so under its name. */
const knownNames = new Map<string, string>(
  Object.values(endpointTable)
    .flatMap((group) => (typeof group === 'object' ? Object.entries(group) : []))
    .map(([key, address]) => [address, key.toLowerCase().replaceAll('_', ' ')]),
)

const notBuilt = (route: string, name: string) =>
  refuse(`"${name}" is not built yet.`, askedByScreens.has(route) ? null : [])

async function run(endpoint: Endpoint, form: Form, backend: Backend) {
  const { db, outbox } = backend
  const context: Context = { ...form, db, outbox, backend }
  return endpoint.handle(context, () => {
    const { access_token = '' } = form.fields
    const user = callerOf(db, access_token)
    if (!user) throw refuse('Invalid Token')
    return { ...context, user, access_token }
  })
}

function envelope(result: unknown) {
  const { data, more } = result instanceof Answer ? result : { data: result, more: {} }
  return { status: true, message: '', data: data ?? [], ...more }
}

function refusal({ message, data }: Refusal) {
  return { status: false, ...(message === 'Invalid Token' && { success: false }), message, data }
}

/** Answers one request to the marketplace server. */
export async function answerMarketplace(
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
  handlers: Handlers,
  backend: Backend,
) {
  const route = routeOf(url.pathname) ?? ''
  const endpoint = handlers.get(route)
  if (!endpoint) {
    const name = knownNames.get(route)
    if (name) return sendJson(response, refusal(notBuilt(route, name)))
    return sendJson(response, refusal(refuse('There is no such endpoint.')), 404)
  }

  let form: Form | undefined
  try {
    form = await readForm(request, backend.uploads)
    for (const [key, value] of url.searchParams) form.fields[key] ??= value
    sendJson(response, envelope(await run(endpoint, form, backend)))
  } catch (error) {
    if (form) await discardFiles(form)
    if (error instanceof Refusal) return sendJson(response, refusal(error))
    if (error instanceof BadRequest) return sendJson(response, refusal(refuse(error.message)))
    console.error(`${route} failed:`, error)
    sendJson(response, refusal(refuse('Some error occurred')), 500)
  }
}
