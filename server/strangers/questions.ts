/*
 * Turns the records of a database into the forms with which endpoints are tried. An entry of
 * `things` fits an endpoint that has all its named fields; its query then gives rows, and each row
 * fills one form, together with fixed values and ones that the field accepts. The row travels
 * beside its form, so that the test can find the people whom the record names. The queries run
 * anew at each call. A separate check reports id fields that neither `things` nor the ids of
 * nobody mention, so that a new one can't go untried unnoticed.
 */
import type { Endpoint } from '../api/endpoints'
import { passing, readAs } from '../oddValues'
import type { Database } from '../storage/database'

type Row = Record<string, unknown>

export interface Question {
  /**
   * What is sent, by field name. It holds fields of the endpoint only, so columns that it doesn't
   * take are found in `row` alone.
   */
  form: Row
  /** The record that it is about, which names those who may ask. */
  row: Row
}

/**
 * What there is to ask about. Endpoints that have all the named fields are asked about each row, whose other columns fill
 * the fields of the same name: so an edit sends the record as it is.
 */
const things: [fields: string, query: string][] = [
  ['product_id', `SELECT *, new_variants AS variants, '3' AS pro_condition_id FROM product`],
  [
    'product_id order_type',
    `SELECT *, '2' AS order_type, vendor_ids ->> 0 AS vendor_id, price AS offer_amount FROM product`,
  ],
  ['product_id product_status', `SELECT *, iif(product_status = '1', '7', '1') AS product_status FROM product`],
  ['product_id tag_product', `SELECT *, '1' AS tag_product FROM product`],
  ['product_id buyer_object_id', 'SELECT * FROM carrier_rate'],
  ['product_id rate_object_id', `SELECT *, '1' AS order_type FROM carrier_rate`],
  [
    'object_id',
    `SELECT *, '1' AS ship_nationwise, '2' AS shippo_weight FROM product JOIN carrier_address USING (user_id)`,
  ],
  ['story_id', 'SELECT *, post_id AS story_id FROM post'],
  // In lists of all kinds, other things have such ids too.
  ['story_id', `SELECT 'event-' || event_id AS story_id, user_id FROM event`],
  ['share_id', `SELECT 'product-' || product_id AS share_id, user_id FROM product`],
  ['event_id', 'SELECT * FROM event'],
  ['event_id type', `SELECT *, '1' AS type FROM event`],
  ['event_id id', 'SELECT event_guest.*, event.user_id AS host FROM event_guest JOIN event USING (event_id)'],
  ['event_id participate_id', 'SELECT * FROM event_performer'],
  ['job_id', 'SELECT *, category_id AS category, zipcode AS job_location FROM job'],
  ['deals_id', 'SELECT * FROM deal'],
  ['deals_id option_id[]', `SELECT *, id AS "option_id[]", '1' AS "option_quantity[]" FROM deal_option`],
  [
    'deals_id sel_option',
    `SELECT *, json_array(json_object('option_id', id, 'quantity', 1)) AS sel_option FROM deal_option`,
  ],
  ['story_comment_id', 'SELECT *, comment_id AS story_comment_id FROM comment'],
  ['event_comment_id', 'SELECT *, comment_id AS event_comment_id FROM comment'],
  ['story_id replay_id', 'SELECT *, item_id AS story_id, comment_id AS replay_id FROM comment'],
  ['event_id replay_id', 'SELECT *, item_id AS event_id, comment_id AS replay_id FROM comment'],

  // The products among the kinds: "1" for boosts, "4" for shares and uploads.
  ['type type_id', `SELECT '1' AS type, product_id AS type_id, user_id, '2.99' AS pay_amount FROM product`],
  ['type type_id tab_id', `SELECT '4' AS type, product_id AS type_id, * FROM product JOIN premium_tab USING (user_id)`],
  ['type post_id', `SELECT '4' AS type, product_id AS post_id, user_id FROM product`],
  ['post_type post_id', `SELECT '4' AS post_type, product_id AS post_id, user_id FROM product`],

  ['user_id', 'SELECT * FROM user'],
  ['seller_id', 'SELECT user_id AS seller_id FROM user'],
  ['follow_user_id', 'SELECT user_id AS follow_user_id FROM user'],
  ['unfollow_user_id', 'SELECT user_id AS unfollow_user_id FROM user'],
  ['user_id product_id', 'SELECT user_id, product_id FROM product'],
  ['user_id product_id type', `SELECT user_id, product_id, 'OPEN_VICINORA_DOOR_TO_DOOR' AS type FROM product`],
  ['shop_id', 'SELECT * FROM shop'],
  ['tab_id', 'SELECT * FROM premium_tab'],
  ['id status', `SELECT user_id, tab_id AS id, '1' - status AS status FROM premium_tab`],
  ['id status', `SELECT seller_id, inquiry_id AS id, iif(status = '1', '2', '1') AS status FROM inquiry`],
  [
    'community_id',
    `SELECT *, '1' - status AS status, replace(questionnaire, '}', ',"answer":"Yes"}') AS questionnaire FROM community`,
  ],
  [
    'community_id join_user_id',
    'SELECT *, user_id AS join_user_id FROM membership JOIN community USING (community_id)',
  ],

  ['offer_id', 'SELECT * FROM offer'],
  ['order_id', 'SELECT * FROM orders'],
  [
    'order_id d2d_timings',
    `SELECT orders.*, request -> 'timings' AS d2d_timings, request ->> 'buyer_mobile' AS buyer_mobile,
       request ->> '$.dropoff.zipcode' AS d2d_buyer_zipcode, request ->> '$.dropoff.address' AS d2d_address,
       request ->> '$.dropoff.place_id' AS d2d_place_id,
       request ->> 'helper_option' AS d2d_helper_option
     FROM orders JOIN delivery USING (delivery_id)`,
  ],
  ['order_id', 'SELECT * FROM deal_purchase'],
  ['order_id re_id', 'SELECT *, id AS re_id FROM deal_voucher JOIN deal_purchase USING (order_id)'],
  ['delivery_order_id', 'SELECT *, order_id AS delivery_order_id FROM orders'],
  ['cancel_order_id', 'SELECT *, order_id AS cancel_order_id FROM orders'],
  ['subscription_id', 'SELECT * FROM subscription'],
  ['stripe_subscription_id', 'SELECT *, subscription_id AS stripe_subscription_id FROM subscription'],
  ['vendor_id', 'SELECT * FROM vendor'],
  ['slider_id', 'SELECT * FROM slide'],
]

/** These ids name no record of a person. */
const idsOfNobody = `
  category_id sub_category_id child_category_id pro_condition_id parcel_id post_type_id button_id plan_id help_page_id
  country_id state_id city_id d2d_place_id pickup_address_place_id dropoff_address_place_id
  device_id social_id attempt_id`.split(/\s+/)

/** The fields that may name somebody's record, but that nobody is asked about yet. */
export function forgottenIds({ fields }: Endpoint) {
  // Names that stand in a pair count one by one: "order_id re_id" adds both `order_id` and
  // `re_id`.
  const asked = new Set(things.flatMap(([names]) => names.split(' ')))
  // The pattern takes a bare `id`, `product_id` and the list form `option_id[]`, but not a word
  // that merely ends in these letters, such as `paid`. The test expects an empty list, so a new id
  // field fails it until the name is added to one of the two places.
  return Object.keys(fields).filter(
    (name) => /(^|_)id(\[\])?$/.test(name) && !idsOfNobody.includes(name) && !asked.has(name),
  )
}

/** What handlers ask for besides, so that they refuse people for who they are and not for an empty field. */
const usual: Row = {
  first_name: 'Sam',
  last_name: 'Strand',
  email: 'sam@vicinora.example',
  new_password: 'porcelain',
  phone_no: '973-555-0100',
  phoneno: '973-555-0100',
  zipcode: '07040',
  pro_with_order: '6',
  attempt_id: '1',
  title: 'Hello',
  description: 'Hello',
  d2d_description: 'Hello',
  comment: 'Hello',
  inquiry: 'Hello',
  review: '[{"reviewee_type":"seller","star":5}]',
  d2d_items: '[{"name":"Box, large","description":"Books","quantity":"1","photo":[]}]',
}

/** The forms with which an endpoint is tried. Without things that fit, there is one, about nothing in particular. */
export function questionsFor(db: Database, { fields }: Endpoint): Question[] {
  // Entries add up instead of excluding each other. An endpoint with `product_id` and `order_type`
  // fits both the entry for `product_id` and the one for the pair, so three products give at least
  // six rows, and each product is tried with differing values.
  const rows = things
    .filter(([names]) => names.split(' ').every((name) => name in fields))
    .flatMap(([, query]) => db.all<Row>(query))
  // Goes by the endpoint's fields, not by the row's columns. A row with `product_id` "5" and
  // `title` "Desk" gives "5" and "Hello", if the fields accept these.
  const fill = (row: Row) =>
    Object.entries(fields).flatMap(([name, field]) => {
      // The order matters: the usual value wins over the record's own, and the record's is taken
      // only where there is no usual one or the field doesn't accept it. A field with the trait
      // `most` is given a list, so a single value is wrapped before it is tried. An empty result
      // of `readAs` means that the value doesn't pass.
      const sent = [usual[name], row[name]]
        .filter((value) => value !== undefined && value !== null)
        .map((value) => (field.traits.most ? [value] : value))
        .find((value) => readAs(field, value).length)
      if (sent !== undefined) return [[name, sent]]
      // A field that may be missing is left out of the form. One that is required gets the first
      // value that passes, since otherwise the endpoint would refuse the form before its handler
      // looks at who is asking.
      return readAs(field, undefined).length ? [] : [[name, passing(field)[0]]]
    })
  // Where no entry fits, or the queries find no rows, one empty row stands in, so the endpoint is
  // still asked once, with usual and passing values.
  return (rows.length ? rows : [{}]).map((row) => ({ row, form: Object.fromEntries(fill(row)) as Row }))
}

/**
 * The first question is enough: either all rows come from queries, and have columns, or there is
 * just the one empty row. No questions at all count as being about nothing.
 */
export const isAboutThings = ([first]: Question[]) => Object.keys(first?.row ?? {}).length > 0
