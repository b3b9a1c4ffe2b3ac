/*
 * Describes what a push can open, and turns a choice from the console into the data that the app
 * reads. One table of kinds serves both exports: `pushKinds` runs its queries to fill the menus,
 * and `pushData` takes its keys as the list of types it accepts. The queries give `id` and
 * `label`, the two columns that `latestChoices` hands on and sorts by.
 */
import type { PushKind, PushOfList } from '@/features/notifications/types'
import { chatPushData } from '../features/chat/chatPushData'
import type { PushPayload } from '../push/outbox'
import type { Resources } from '../resources'
import { latestChoices, mostChoices } from './latestChoices'

/**
 * `person` is pasted in as SQL, so it has to be a column named by this code, never input. A column
 * that `user` has too needs its table in front: a bare `user_id` would mean the inner
 * `user.user_id`, and the condition would hold for every user.
 */
const nameOf = (person: string) => `(SELECT first_name FROM user WHERE user.user_id = ${person})`

/**
 * The label reads like "Ben: Clay honey jar with dipper (offer_id)". The id in brackets tells
 * apart two offers of one person for one product.
 */
const offersBy = (party: 'buyer' | 'seller') =>
  `SELECT offer_id AS id, ${nameOf(`${party}_id`)} || ': ' ||
     (SELECT name FROM product WHERE product.product_id = offer.product_id) || ' (' || offer_id || ')' AS label
   FROM offer`

/** What a push can open, and the table's records to choose from. */
const kinds: Record<Exclude<PushKind, PushOfList>, { label: string; choices: string }> &
  Record<PushOfList, { label: string; choices?: undefined }> = {
  PRODUCT_DETAILS: { label: 'a product', choices: 'SELECT product_id AS id, name AS label FROM product' },
  SELLER_FOLLOW: { label: 'a store', choices: `SELECT user_id AS id, store AS label FROM user WHERE store <> ''` },
  CHAT: { label: 'the chat' },
  ORDER_DETAILS: {
    label: 'an order',
    choices: `SELECT order_id AS id, order_no AS label FROM orders WHERE order_type <> '4'`,
  },
  BUYER_OFFER_DETAILS: { label: 'an offer, for its buyer', choices: offersBy('buyer') },
  SELLER_OFFER_DETAILS: { label: 'an offer, for its seller', choices: offersBy('seller') },
  ON_DEMAND_DELIVERY: {
    label: 'an on-demand delivery',
    choices: `SELECT order_id AS id, order_no AS label FROM orders WHERE order_type = '4'`,
  },
  OPEN_VICINORA_DOOR_TO_DOOR: {
    label: 'the door-to-door settings of a product',
    choices: `SELECT product_id AS id, ${nameOf('product.user_id')} || ': ' || name AS label
                FROM product WHERE deleted_at IS NULL`,
  },
  FEED_DETAILS: { label: 'a post', choices: 'SELECT post_id AS id, name AS label FROM post' },
  EVENT_DETAILS: { label: 'an event', choices: 'SELECT event_id AS id, event_name AS label FROM event' },
  DEALS_DETAILS: { label: 'a deal', choices: 'SELECT deals_id AS id, deals_name AS label FROM deal' },
  DEAL_PURCHASE: {
    label: 'a purchase of a deal',
    choices: `SELECT order_id AS id, ${nameOf('deal_purchase.user_id')} || ' (' || order_id || ')' AS label
                FROM deal_purchase`,
  },
  COMMUNITY_DETAILS: { label: 'a community', choices: 'SELECT community_id AS id, group_name AS label FROM community' },
  COMMUNITY_REQUESTS: {
    label: 'the requests to join a community',
    choices: `SELECT community_id AS id, ${nameOf('create_by')} || ': ' || group_name AS label FROM community`,
  },
  INQUIRY: { label: 'the inquiries' },
  JOB_DETAILS: { label: 'a job', choices: 'SELECT job_id AS id, title AS label FROM job' },
}

export function pushKinds({ db, chat }: Resources) {
  const rooms = chat.latestRooms(mostChoices).map((room) => ({ id: room, label: room }))
  // Chat rooms come from the chat itself, not from a query. A kind with neither, such as INQUIRY,
  // gets an empty menu.
  return Object.entries(kinds).map(([type, { label, choices }]) => ({
    type,
    label,
    choices: type === 'CHAT' ? rooms : choices ? latestChoices(db, choices) : [],
  }))
}

/** What the app reads to open the target. */
export function pushData(type: string, id: string): PushPayload['data'] | undefined {
  // The type comes from a posted form. `hasOwn` keeps out names that every object inherits, such
  // as "constructor".
  if (!Object.hasOwn(kinds, type)) return undefined
  return type === 'CHAT' ? chatPushData(id) : { type, id }
}
