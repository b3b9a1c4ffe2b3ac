import type { PushKind } from '@/features/notifications/types'
import { chatPushData } from '../features/chat/chatPushData'
import type { PushPayload } from '../push/outbox'
import type { Database } from '../storage/database'
import type { Choice } from './consoleAction'

const offersBy = (party: 'buyer' | 'seller') =>
  `SELECT offer_id AS id, first_name || ': ' || name || ' (' || offer_id || ')' AS label
   FROM offer JOIN product USING (product_id) JOIN user ON user.user_id = ${party}_id`

/** What a push can open, and the records to choose from, once their feature keeps some. */
const kinds: Record<PushKind, { label: string; choices?: string }> = {
  PRODUCT_DETAILS: { label: 'a product', choices: 'SELECT product_id AS id, name AS label FROM product' },
  SELLER_FOLLOW: { label: 'a store', choices: `SELECT user_id AS id, store AS label FROM user WHERE store <> ''` },
  CHAT: { label: 'the chat', choices: 'SELECT room AS id, room AS label FROM chat_message WHERE number = 0' },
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
    choices: `SELECT product_id AS id, first_name || ': ' || product.name AS label
                FROM product JOIN user USING (user_id) WHERE product.deleted_at IS NULL`,
  },
  FEED_DETAILS: { label: 'a post', choices: 'SELECT post_id AS id, name AS label FROM post' },
  EVENT_DETAILS: { label: 'an event', choices: 'SELECT event_id AS id, event_name AS label FROM event' },
  DEALS_DETAILS: { label: 'a deal', choices: 'SELECT deals_id AS id, deals_name AS label FROM deal' },
  COMMUNITY_DETAILS: { label: 'a community', choices: 'SELECT community_id AS id, group_name AS label FROM community' },
  COMMUNITY_REQUESTS: {
    label: 'the requests to join a community',
    choices: `SELECT community_id AS id, first_name || ': ' || group_name AS label
                FROM community JOIN user ON user.user_id = create_by`,
  },
  INQUIRY: { label: 'the inquiries' },
  JOB_DETAILS: { label: 'a job', choices: 'SELECT job_id AS id, title AS label FROM job' },
}

export const pushKinds = (db: Database) =>
  Object.entries(kinds).map(([type, { label, choices }]) => ({
    type,
    label,
    choices: choices ? db.all<Choice>(`${choices} ORDER BY label LIMIT 500`) : [],
  }))

/** What the app reads to open the target. */
export function pushData(type: string, id: string): PushPayload['data'] | undefined {
  if (!Object.hasOwn(kinds, type)) return undefined
  return type === 'CHAT' ? chatPushData(id) : { type, id }
}
