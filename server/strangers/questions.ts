import type { Endpoint } from '../api/endpoints'
import { passing, readAs } from '../oddValues'
import type { Database } from '../storage/database'

export type Form = Record<string, unknown>

/** An endpoint is asked about each row of every query whose columns all name fields of it. */
const things = [
  ...['product', 'event', 'job', 'community', 'offer', 'vendor', 'shop', 'user'].map(
    (name) => `SELECT ${name}_id FROM ${name}`,
  ),
  ...['seller_id', 'follow_user_id', 'unfollow_user_id'].map((name) => `SELECT user_id AS ${name} FROM user`),
  'SELECT deals_id FROM deal',
  `SELECT deals_id, id AS "option_id[]", '1' AS "option_quantity[]" FROM deal_option`,
  `SELECT deals_id, json_array(json_object('id', id, 'quantity', 1)) AS sel_option FROM deal_option`,
  'SELECT post_id AS story_id FROM post',
  `SELECT product_id, '1' AS tag_product FROM product`,
  ...['story', 'event'].flatMap((name) => [
    `SELECT comment_id AS ${name}_comment_id FROM comment`,
    `SELECT item_id AS ${name}_id, comment_id AS replay_id FROM comment`,
  ]),
  'SELECT event_id, id FROM event_guest',
  'SELECT event_id, participate_id FROM event_performer',
  'SELECT community_id, user_id AS join_user_id FROM membership',

  'SELECT order_id FROM orders UNION SELECT order_id FROM deal_purchase',
  'SELECT order_id, id AS re_id FROM deal_voucher',
  'SELECT order_id AS delivery_order_id FROM orders',
  'SELECT order_id, product_id FROM orders',
  'SELECT order_id AS cancel_order_id, product_id FROM orders',
  'SELECT order_id, carrier_rate.rate_object_id FROM orders JOIN carrier_rate USING (product_id)',
  'SELECT product_id, rate_object_id FROM carrier_rate',
  'SELECT product_id, buyer_object_id FROM carrier_rate',

  'SELECT user_id, product_id FROM product',
  `SELECT user_id, product_id, 'OPEN_VICINORA_DOOR_TO_DOOR' AS type FROM product`,
  `SELECT user_id, json_object('type', 'CHAT', 'chat_str', room) AS type
   FROM user JOIN (SELECT DISTINCT room FROM chat_message) ON room LIKE '%-' || user_id`,
  'SELECT subscription_id FROM subscription',
  'SELECT subscription_id AS stripe_subscription_id FROM subscription',
  'SELECT tab_id FROM premium_tab',
  'SELECT inquiry_id AS id, status FROM inquiry UNION SELECT tab_id, status FROM premium_tab',

  // A product has the code "1" among the boosts, and "4" among shares and uploads.
  `SELECT '1' AS type, product_id AS type_id FROM product`,
  `SELECT '4' AS type, product_id AS type_id, tab_id FROM product JOIN premium_tab USING (user_id)`,
  `SELECT '4' AS type, product_id AS post_id FROM product`,
  `SELECT '4' AS post_type, product_id AS post_id FROM product`,
]

/** What handlers ask for besides, so that they refuse people for who they are and not for an empty field. */
const usual: Form = {
  ...{ first_name: 'Sam', last_name: 'Strand', email: 'sam@vicinora.example', phone_no: '973-555-0100' },
  ...{ zipcode: '07040', new_password: 'porcelain', title: 'Hello', comment: 'Hello', inquiry: 'Hello' },
}

/** The forms with which an endpoint is tried. Without `things` that fit, there is one, about nothing in particular. */
export function questionsFor(db: Database, { fields }: Endpoint) {
  const named = Object.entries(fields)
  const form = Object.fromEntries(
    named.flatMap(([name, field]) => {
      if (name in usual) return [[name, usual[name]]]
      return readAs(field, undefined).length ? [] : [[name, passing(field)[0]]]
    }),
  )
  const asked = things
    .map((query) => db.all<Form>(query))
    .filter(([first = {}]) => Object.keys(first).every((name) => name in fields))
    .flat()
  const lists = named.filter(([, { traits }]) => traits.most).map(([name]) => name)
  const forms = (asked.length ? asked : [{}]).map((row) => {
    const filled: Form = { ...form, ...row }
    for (const name of lists) if (name in filled) filled[name] = [filled[name]].flat()
    return filled
  })
  return { forms, areAboutThings: asked.length > 0 }
}
