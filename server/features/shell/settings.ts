/*
 * Serves the app's settings and lets the console change two of them. Fixed defaults lie beneath
 * the rows of the `setting` table, and each reader goes through `storedSettings`, so a change
 * counts from the next read without a restart.
 */
import { settingsApi } from '@/core/api/endpoints'
import { readSettings } from '@/core/session/rules'
import type { AppSettingsRecord } from '@/core/types'
import { answer } from '../../api/answers'
import { anyone, signedIn } from '../../api/endpoints'
import { cents, unread } from '../../api/fields'
import type { ConsoleAction } from '../../console/consoleAction'
import { uploadAddress } from '../../http/files'
import { scenePhotos } from '../../photos'
import type { Database } from '../../storage/database'

/**
 * Values are text, as in the table, even for numbers and switches. `readSettings` turns them into
 * what features use.
 */
const defaults: AppSettingsRecord = {
  dropoff_pickup: '1',
  shipping: '1',
  local: '1',
  locally_made: '1',
  slider_setting: '0',
  get_my_location: '1',
  app_review_popup: '1',
  custom_tab: '1',
  on_demand_delivery: '1',
  on_demand_delivery_two_helper_option: '1',
  d2d_delivery: '1',
  disabled_order: '0',
  free_boost_days: '1',
  pickup_free: '0',
  dropoff_free: '1',
  schedule_post: '1',
  special_editor: '0',
  contact_us: '0',
  call_now: '1',
  pickup_fee: '1.50',
  dropoff_fee: '1.00',
  delivery_day: '3',
  d2d_minimum_delivery_amount: '19.00',
  seller_not_available: '10.00',
  buyer_not_available: '10.00',
  car_seller_not_available: '6.00',
  car_buyer_not_available: '6.00',
  d2d_pickup_time_hours: '3',
  d2d_pickup_schedule_start_time: '09:00 AM',
  d2d_pickup_schedule_end_time: '07:00 PM',
  d2d_pickup_maximum_days: '7',
  remembers_attempts: '1',
}

function storedSettings(db: Database): AppSettingsRecord & { start_page_image?: string } {
  const rows = db.all<{ name: string; value: string }>('SELECT name, value FROM setting')
  // Stored rows are spread last and so win over the defaults. An empty table gives the defaults
  // alone.
  return { ...defaults, ...Object.fromEntries(rows.map(({ name, value }) => [name, value])) }
}

/** The settings as they are now: a feature reads here what it has to obey. */
export const settingsOf = (db: Database) => readSettings(storedSettings(db))

/**
 * Adds the row at the first change and overwrites it later, so a setting has one value at most.
 */
export function changeSetting(db: Database, name: keyof AppSettingsRecord | 'start_page_image', value: string) {
  db.run(
    'INSERT INTO setting (name, value) VALUES (?, ?) ON CONFLICT DO UPDATE SET value = excluded.value',
    name,
    value,
  )
}

/**
 * Both amounts are in dollars, while prices come in cents: 7500 makes 75 and is free, 7499 makes
 * 74.99 and costs "4.99".
 */
const homeDelivery = { charge: '4.99', freeFrom: 75 }

/** What a shop asks for bringing home items that cost so many cents. "0" is free. */
export const deliveryChargeFor = (price: number) => (price / 100 >= homeDelivery.freeFrom ? '0' : homeDelivery.charge)

export const settingsEndpoints = [
  anyone(settingsApi.SETTINGS, {}, ({ db }) => {
    // The picture is stored among the settings but isn't one of the app's, so it is taken out here
    // and has its own endpoint.
    const { start_page_image: _, ...settings } = storedSettings(db)
    return settings
  }),

  signedIn(settingsApi.CHECK_ACCESS_TOKEN, {}, () => answer([], { success: true })),

  anyone(settingsApi.DELIVERY_CHARGE, { price: cents.or(0), ...unread('unregistered') }, ({ fields }) => ({
    delivery_charge: homeDelivery.charge,
    free_delivery: deliveryChargeFor(fields.price) === '0' ? '1' : '0',
  })),

  anyone(settingsApi.GET_START_PAGE, {}, ({ db }) => ({
    image: uploadAddress(storedSettings(db).start_page_image ?? ''),
  })),
]

export const settingsActions: ConsoleAction[] = [
  {
    person: 'Administration',
    label: 'Greet newcomers with a picture',
    // The label is the key of the photo and the id its value, which is what gets stored.
    choices: () => Object.entries(scenePhotos).map(([label, id]) => ({ id, label })),
    run: ({ db }, id) => void changeSetting(db, 'start_page_image', id),
  },
  {
    person: 'Administration',
    label: 'Switch ordering off or on',
    // Offers only the opposite of the present state. The id is the value for `disabled_order`, so
    // "On" carries '0'.
    choices: ({ db }) => [settingsOf(db).isOrderingOff ? { id: '0', label: 'On' } : { id: '1', label: 'Off' }],
    run: ({ db }, id) => void changeSetting(db, 'disabled_order', id),
  },
]
