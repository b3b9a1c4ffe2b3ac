/*
 * Runs account deletion through the endpoints that a client calls, then looks at the answers, the
 * raw tables and the outbox. A new backend starts before each test, so what one test changes is
 * gone for the next. Most tests call `finishOrders` first, since open orders and running deals
 * make the deletion refuse, and then `leave`. The tests on refusals skip or undo a part of that,
 * to show which single condition holds an account back.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import {
  authApi,
  DEALS_APIS,
  followApi,
  OfferApi,
  OrdersApi,
  payoutApi,
  productApi,
  sellerApi,
} from '@/core/api/endpoints'
import type { ApiPath } from '@/core/api/types'
import { amountText } from '../../api/amountText'
import { features } from '../../features'
import { startTestBackend, type TestBackend } from '../../testing'
import { ago, day } from '../../time'
import { emailOf, people, type Neighbour } from '../accounts/demoPeople'
import { idOfPurchase } from '../deals/demo/demoPurchases'
import { idOfOffer } from '../offers/demoOffers'
import { idOfOrder } from '../orders/demo/demoOrders'
import { idOfThing } from '../product/demo/demoProducts'

/**
 * Set anew before each test. The helpers below read it when they are called, so they work only
 * inside a running test.
 */
let server: TestBackend

// Registering the close here covers tests that fail halfway, too.
beforeEach(async () => {
  server = await startTestBackend()
  onTestFinished(() => server.close())
})

const theo = people.theo.user_id

/**
 * Signs in for the call itself. A test that needs the same login before and after the deletion has
 * to keep one of its own.
 */
const leave = (name: Neighbour = 'theo') => server.post(authApi.DELETEACCOUNT, server.signIn(name))

/** Brings all orders and deals to their end. */
function finishOrders() {
  server.db.run("UPDATE orders SET order_status = '9'")
  // Vouchers stop holding their seller back once their deal is over, so the end has to lie in the
  // past.
  server.db.run('UPDATE deal SET ends_at = ?', ago(day))
}

/**
 * Gives each column of each table but `user`. The left join keeps columns without a foreign key,
 * with `refersTo` null, so that those can be found by their name.
 */
const columns = () =>
  server.db.all<{ table: string; column: string; refersTo: string | null }>(
    `SELECT tables.name AS "table", columns.name AS "column", keys."table" AS refersTo
     FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
     LEFT JOIN pragma_foreign_key_list(tables.name) AS keys ON keys."from" = columns.name
     WHERE tables.type = 'table' AND tables.name <> 'user'`,
  )

test('some feature answers for each column that names a person, and its rows go if it says so', async () => {
  // Entries have the form "table.column", such as "click.user_id".
  const erased = features.flatMap(({ leaving }) => leaving?.erases ?? [])
  const kept = features.flatMap(({ leaving }) => leaving?.keeps ?? [])
  // The name counts as well as the key, since a table may hold a user's id without declaring a
  // reference.
  const naming = columns().filter(({ column, refersTo }) => refersTo === 'user' || column === 'user_id')
  // Sorting makes the order of the features irrelevant, but duplicates stay: a column that is
  // listed both as erased and as kept fails here, as does a new one that no feature lists.
  expect([...erased, ...kept].toSorted()).toEqual(naming.map(({ table, column }) => `${table}.${column}`).toSorted())

  finishOrders()
  await leave()
  const isLeft = (name: string) => {
    const [table, column] = name.split('.')
    // Names of tables and columns can't be bound as parameters, so they are put into the text.
    // They come from the features' own lists.
    return !!server.db.get(`SELECT 1 FROM ${table} WHERE ${column} = ?`, theo)
  }
  // Kept columns aren't looked at, as they may go on holding the id.
  expect(erased.filter(isLeft)).toEqual([])
})

test('what stays tells nowhere who it was', async () => {
  finishOrders()
  const reasons = { reject_message: 'Too low', reject_message_seller: 'Too low' }
  // Makes a message that carries Theo's name, so that the search below has something to miss if
  // the deletion overlooks it.
  await server.post(OfferApi.REJECT_OFFER, { ...server.signIn('theo'), offer_id: idOfOffer('pending'), ...reasons })
  // The buyer was told of it by his earlier name.
  server.db.run("UPDATE user SET first_name = 'Al' WHERE user_id = ?", theo)
  await leave()
  // Looks for the name from the demo data, not for "Al". A deletion that replaced just the current
  // name would leave the earlier one behind and be caught. `instr` also finds a name in the middle
  // of a longer text or of JSON.
  const tells = (table: string, column: string) =>
    [emailOf('theo'), people.theo.first_name].some((secret) =>
      server.db.get(`SELECT 1 FROM ${table} WHERE instr("${column}", ?)`, secret),
    )
  // The outbox stands for other people's mailboxes.
  const telling = columns().filter(({ table, column }) => table !== 'outbox' && tells(table, column))
  expect(telling).toEqual([])
})

test.each<[string, Neighbour]>([
  ['sells', 'theo'],
  ['has bought', 'amara'],
])('whoever %s something that is under way has to stay, and loses nothing', async (_, name) => {
  // One login serves all calls, so a refused deletion that ended the session would show in the
  // last comparison.
  const login = server.signIn(name)
  const before = await server.post(authApi.GET_PROFILE, login)
  expect(await server.post(authApi.DELETEACCOUNT, login)).toMatchObject({
    status: false,
    message: 'Please finish or cancel your open orders first.',
  })
  expect(await server.post(authApi.GET_PROFILE, login)).toEqual(before)
})

// The second value is the expected status, the third what is changed in the order.
test.each([
  ['in dispute', false, { order_status: '14' }],
  ['without a driver, and waits for its seller', false, { order_status: '32' }],
  ['without a driver, and was settled by an earlier version', true, { order_status: '32', refund_status: '1' }],
])('with an order that is %s, an account can go: %s', async (_, status, changes) => {
  finishOrders()
  // Has to follow `finishOrders`, which would overwrite the status again. This one order then
  // decides the answer.
  server.db.update('orders', { order_id: idOfOrder('collected') }, changes)
  expect(await leave()).toMatchObject({ status })
})

test('whoever is still owed money says first where it goes, and gets it', async () => {
  finishOrders()
  // The details are read before the row goes, so that the same account can be entered again below.
  const { account_no, routing_no, birthdate } = server.db.get<Record<string, string>>('SELECT * FROM bank_account')!
  server.db.run('DELETE FROM bank_account')
  const { message } = await leave()
  expect(message).toMatch(/^Please add a bank account under “Payments” first\. You are still owed \$\d+\.\d\d\.$/)

  const account = { bank_acc_name: 'Theo', account_no, routing_no, birthdate }
  await server.post(payoutApi.ADD_BANK_DETAIL, { ...server.signIn('theo'), ...account })
  expect(await leave()).toMatchObject({ status: true })
  // The highest rowid is the payout written last, here the one that the deletion has made.
  const last = server.db.get<{ cents: number }>('SELECT cents FROM payout ORDER BY rowid DESC')!
  // The sum in the refusal has to be the sum paid out. The full stop after it keeps a longer
  // number from matching.
  expect(message).toContain(`$${amountText(last.cents)}.`)
})

/** Amara has bought a voucher of Theo's. */
const use = (path: ApiPath) => server.post(path, { ...server.signIn('amara'), order_id: idOfPurchase('fresh') })

// The changes are functions because `server` isn't set yet when this table is built.
test.each<[string, change: () => unknown]>([
  ['are used', () => use(DEALS_APIS.redeemAll)],
  ['are given back', () => use(DEALS_APIS.CANCEL_DEALS)],
  [
    'belong to nobody any more',
    () => server.db.update('user', { user_id: people.amara.user_id }, { deleted_at: ago(day) }),
  ],
  ['are for a deal that is over', () => server.db.run('UPDATE deal SET ends_at = ?', ago(day))],
])('whoever has sold vouchers has to stay until they %s', async (_, change) => {
  // Only the orders are ended. `finishOrders` would end the deals as well, and no voucher would be
  // left to wait for.
  server.db.run("UPDATE orders SET order_status = '9'")
  expect((await leave()).message).toMatch(
    /^People still have vouchers that you have sold\. Please wait until they are used, or until the end of \w{3} \d\d, \d{4}\.$/,
  )
  await change()
  expect(await leave()).toMatchObject({ status: true })
})

test('the account opens no more, and its address can sign up anew', async () => {
  finishOrders()
  // Taken before the deletion, to show that a session that was open already ends with the account.
  const login = server.signIn('theo')
  await leave()
  const email = emailOf('theo')
  const typed = { identity: email, password: people.theo.password, login_type: 0 }
  expect(await server.post(authApi.LOGIN, typed)).toMatchObject({ status: false })
  expect(await server.post(authApi.GET_PROFILE, login)).toMatchObject({ status: false })
  expect(await server.post(authApi.FORGOT_PASSWORD, { email })).toMatchObject({ status: false })

  await server.post(authApi.OTP, { email })
  // The code exists only after the request above, so it is read here and not earlier.
  const newcomer = { email, first_name: 'Theo', password: 'porcelain', otp: server.codeFor(email) }
  const { data } = await server.post(authApi.REGISTER, newcomer)
  expect(data).toMatchObject({ email, first_name: 'Theo', followers: '0' })
  // A new id keeps the newcomer apart from everything that still refers to the old account.
  expect(data?.user_id).not.toBe(theo)
})

test('others find nothing of theirs any more, but keep their orders, vouchers and conversations', async () => {
  finishOrders()
  await leave()
  const amara = server.signIn('amara')
  const gone = { status: false, message: 'This account no longer exists.' }
  expect(await server.post(sellerApi.GET_PROFILE, { seller_id: theo })).toMatchObject(gone)
  expect(await server.post(followApi.ADD_FOLLOW, { ...amara, follow_user_id: theo })).toMatchObject(gone)
  // A list comes back empty, where the profile and the follow are refused.
  expect(await server.post(productApi.SELLER_PRODUCT_LIST, { seller_id: theo })).toMatchObject({ data: [] })

  // The order still names its product, but its seller has neither name nor store link any more.
  const order = await server.post(OrdersApi.ORDER_DETAILS, { ...amara, order_id: idOfOrder('collected') })
  expect(order.data).toMatchObject({
    product_name: 'Clay honey jar with dipper',
    sellerProfile: { first_name: 'Deleted user', store_link: '' },
  })
  const bought = await server.post(DEALS_APIS.MY_DEALS_DETAIL, { ...amara, order_id: idOfPurchase('fresh') })
  expect(bought.data).toMatchObject({ business_name: '', sellerProfile: { first_name: 'Deleted user' } })
  const product_id = idOfThing('stoneware-teapot')
  const about = { ...amara, user_id: theo, product_id, multiple: '0' }
  expect(await server.post(productApi.CHAT_PRODUCT_USER_DETAILS, about)).toMatchObject({
    data: { userDetails: { first_name: 'Deleted user' }, productDetails: { product_id } },
  })
})

test('open offers are cancelled, and the other party hears of it', async () => {
  finishOrders()
  await leave()
  const offer = { ...server.signIn('ben'), offer_id: idOfOffer('pending') }
  expect(await server.post(OrdersApi.OFFER_DETAILS, offer)).toMatchObject({ data: { offer_status: '2' } })
  // Picks the messages about this one offer, since the deletion also writes to others.
  const told = server.outbox.list().filter(({ push }) => push?.payload.data.id === offer.offer_id)
  // `toMatchObject` compares the length of arrays too, so exactly one message may have gone out.
  expect(told).toMatchObject([{ recipient: people.ben.user_id }])
})

test('guests hear that the events are cancelled, and communities sleep', async () => {
  finishOrders()
  await leave()
  const cancelled = server.outbox.list().filter(({ push }) => push?.payload.title === 'Throw your first bowl')
  // Without this, a deletion that tells no guest at all would pass.
  expect(cancelled).not.toEqual([])
  expect(server.db.all("SELECT 1 FROM community WHERE create_by = ? AND status <> '0'", theo)).toEqual([])
})
