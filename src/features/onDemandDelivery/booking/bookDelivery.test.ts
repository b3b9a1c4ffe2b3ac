import dayjs from 'dayjs'
import { beforeEach, expect, test, vi } from 'vitest'
import { OnDemandDeliveryAPI, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { logOut } from '@/features/accounts/logOut'
import { fetchD2DCharges } from '@/features/delivery/requests'
import { HELPER_OPTIONS } from '@/features/delivery/rules/helpers'
import type { PaymentMeans } from '@/features/payments/types'
import { savedState } from '@/platform/savedState'
import { startApp, type TestApp } from '@/testing/startApp'
import { changeSetting } from '../../../../server/features/shell/settings'
import { changeODD, chooseMeans } from '../bookingSlice'
import { getOnDemandDeliveryOrderDetails } from '../requests'
import { chargeFields } from '../rules/bookingForm'
import { day, fillBooking } from '../testing'
import type { BookingDraft } from '../types'
import { bookDelivery } from './bookDelivery'

vi.mock('@/platform/lastingPhoto', () => ({ lastingPhoto: async (uri: string) => (uri === 'gone' ? null : uri) }))

let app: TestApp
const card = { id: '', brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 }
const book = () => app.dispatch(bookDelivery({ kind: 'saved', card }, () => {}))
const sentTo = (to: string) => app.requests.filter(({ path }) => path === to).map(({ fields }) => fields)
const draft = () => app.state().onDemandDelivery

beforeEach(async () => {
  app = await startApp()
  await app.logIn('amara')
  await fillBooking(app)
})

test('a booking says all of its draft, leaves out a photo that is gone, and is charged what was shown', async () => {
  const { miles, charges_per_mile } = draft().ODDCharges!
  const stairs = {
    option_id: '1',
    option_name: 'Stairs',
    option_title: 'Flights of stairs',
    type: 'stairs',
    value: '1',
  }
  expect(await book()).toEqual({ ok: true })

  expect(sentTo(VicinoraDoorToDoor.CALCULATE_CHARGES)[0]).toMatchObject({
    on_demand_delivery: '1',
    miles,
    helper: '1',
    items: '[{"level":"2","qty":"2","max_per_order":"9"}]',
    seller_d2d_options: '[{"type":"stairs","value":"1"}]',
    d2d_options: '[]',
  })
  const sent = sentTo(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY)[0]!
  expect(sent).toMatchObject({
    pickup_address: '27 Oak Rd, Maplewood, NJ, USA',
    pickup_address_place_id: 'from',
    pickup_zipcode: '07040',
    pickup_apartment_no: '1A',
    pickup_description: 'Ring twice.',
    pickup_options: JSON.stringify([stairs]),
    ...{
      dropoff_address: '5 Orchard Ln, Montclair, NJ, USA',
      dropoff_address_place_id: 'to',
      dropoff_zipcode: '07042',
    },
    dropoff_apartment_no: '2B',
    dropoff_description: '',
    dropoff_options: '',
    dropoff_email: '',
    mobile_number: '973-555-0134',
    helper_option: '2 Helpers',
    helpers: '1',
    miles,
    delivery_charge: charges_per_mile,
    tax: '6.625',
    buyer_id: '102',
    phase: '3.0',
    remember_card: '1',
    payment_method: '1',
    payment_card_type: 'old',
    strip_token: '',
    items: '[{"name":"Box, large","description":"","quantity":"2","level":"2","max_order":"9","photo":""}]',
    delivery_date_time: JSON.stringify({
      date: day,
      time: '18:30',
      date_utc: `${day} 07:00:00`,
      time_utc: `${dayjs(day).add(1, 'day').format('YYYY-MM-DD')} 01:30:00`,
    }),
  })
  expect(app.backend.chargesOf('amara')).toMatchObject([{ amount: Math.round(Number(sent.pay_amount) * 100) }])
  expect(draft().items).toEqual([])
})

test.each<[string, Partial<BookingDraft>]>([
  ['charge', { ODDCharges: { miles: '1', charges_per_mile: '19.00' } }],
  ['tax', { ODDDropoffTax: '0' }],
])('an old %s books nothing, and the draft gets the new one', async (_, changes) => {
  app.dispatch(changeODD(changes))
  expect(await book()).toEqual({ ok: false })
  expect(app.toasts).toEqual(['The price has changed. Please check it and try again.'])
  expect(app.backend.chargesOf('amara')).toEqual([])
  expect(await book()).toEqual({ ok: true })
})

test('a booking that is answered without its record is over as well: nobody pays for it again', async () => {
  app.answerNext(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY, { status: true, data: [] })
  const show = vi.fn()
  expect(await app.dispatch(bookDelivery({ kind: 'saved', card }, show))).toEqual({ ok: true })
  expect(show).toHaveBeenCalledOnce()
  expect(draft().items).toEqual([])
})

test.each([[], { charges_per_mile: '' }])('a delivery whose charge is answered with %j is free', async (data) => {
  app.answerNext(VicinoraDoorToDoor.CALCULATE_CHARGES, { status: true, data })
  const outcome = await fetchD2DCharges({ ...chargeFields(draft()), miles: '1' })
  expect(outcome.data).toEqual({ charges_per_mile: '0' })
})

test('whoever waits for a charge that is refused without a word is told', async () => {
  app.answerNext(VicinoraDoorToDoor.CALCULATE_CHARGES, { status: false, message: '', data: [] })
  expect(await fetchD2DCharges({ ...chargeFields(draft()), miles: '1' })).toMatchObject({ ok: false, data: null })
  expect(app.toasts).toEqual(['Some error occurred.'])
})

test('a new delivery is known by its number, and may have an empty text for its activity', async () => {
  const data = { delivery_order_id: 7, order_status: 1, orderLog: '' }
  app.answerNext(OnDemandDeliveryAPI.ODD_ORDER_DETAILS, { status: true, data })
  const outcome = await getOnDemandDeliveryOrderDetails({ delivery_order_id: '7' })
  expect(outcome.data).toEqual({ delivery_order_id: '7', order_status: '1', orderLog: [] })
})

test('after a lost answer, another time is asked about, and paid only if both are wanted', async () => {
  app.loseNext(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY)
  await book()
  app.dispatch(changeODD({ ODDDeliveryTime: `${day} 19:00:00` }))
  expect(await book()).toEqual({ ok: false })
  expect(app.questions).toEqual([
    expect.stringMatching(/^Your delivery to 5 Orchard Ln on .* at 6:30 PM has been booked\. Do you want/),
  ])
  expect(app.backend.chargesOf('amara')).toHaveLength(1)
  expect(await book()).toEqual({ ok: true })
  expect(app.backend.chargesOf('amara')).toHaveLength(2)
})

test('whoever saves a booking for later after a lost answer, and hears that it was made, begins anew', async () => {
  app.loseNext(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY)
  await book()
  expect(draft().items).toHaveLength(1)
  // With another card, it is the same booking.
  app.dispatch(chooseMeans({ kind: 'saved', card }))
  await vi.waitFor(() => expect(app.toasts.at(-1)).toContain('has been booked.'), 10_000)
  expect(draft().items).toEqual([])
})

test.each<[string, Partial<BookingDraft>, string]>([
  ['an address in another town', { ODDDropoffZipcode: '07079' }, 'does not match zipcode'],
  ['a time that has passed', { ODDDeliveryTime: '2020-03-01 10:00:00' }, 'has passed'],
  ['a time at night', { ODDDeliveryTime: `${day} 23:00:00` }, 'not available at a selected time'],
  ['a seller’s help', { ODDDropoffHelperOption: HELPER_OPTIONS[2] }, 'Helper Option'],
])('%s books nothing, and the draft stays', async (_, changes, message) => {
  app.dispatch(changeODD(changes))
  expect(await book()).toEqual({ ok: false })
  expect(app.toasts.join()).toContain(message)
  expect(app.backend.chargesOf('amara')).toEqual([])
  expect(draft()).toMatchObject(changes)
})

test('nothing is sent while ordering is off', async () => {
  changeSetting(app.backend.db, 'disabled_order', '1')
  await book()
  expect(app.toasts).toEqual(['Cannot create delivery currently. Please contact vicinora for more info.'])
  expect(sentTo(OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY)).toEqual([])
})

test('a logout takes the draft with it', async () => {
  await app.dispatch(logOut())
  expect(draft()).toMatchObject({ ODDPickupAddress: '', ODDmobile: '', items: [] })
})

const saved: PaymentMeans = { kind: 'saved', card: { ...card, id: 'pm_saved' } }
const typed: PaymentMeans = { kind: 'new', card: { ...card, id: 'pm_typed' }, holder: 'Amara Reyes', remember: true }
const apple: PaymentMeans = { kind: 'applePay', token: 'pm_apple', amount: '59.12' }

test.each([
  ['a saved card', saved, ['pm_saved']],
  ['a typed card', typed, null],
  ['Apple Pay in place of a saved card', { ...apple, instead: saved }, null],
  ['Apple Pay in place of a typed card', { ...apple, instead: typed }, null],
])('of %s, the device keeps what it may', async (_, means, kept) => {
  const store = vi.spyOn(savedState, 'setItem')
  app.dispatch(chooseMeans(means))
  app.dispatch(changeODD({ ODDmobile: '973-555-0199' }))
  await vi.waitFor(() => expect(JSON.stringify(store.mock.lastCall)).toContain('973-555-0199'))
  expect(JSON.stringify(store.mock.lastCall).match(/pm_(saved|typed|apple)/g)).toEqual(kept)
})
