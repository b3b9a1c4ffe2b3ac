import { timesOf } from '@/features/deals/rules/dealDays'
import { optionAmounts } from '@/features/deals/rules/optionAmounts'
import { parseJSONList } from '@/toolkit/rules/json'
import { twoDecimals } from '@/toolkit/rules/money'
import type { Values } from '../../api/field'
import { timeZoneOf } from '../../maps/timeZones'
import type { Database } from '../../storage/database'
import { searchText } from '../../storage/searchWords'
import { homeTimeZone } from '../accounts/homeTimeZone'
import type { listedShape, plainShape } from './save/dealShape'

/** The platform's share of what a customer pays, in percent. */
export const dealsPercentage = 10

export interface StoredDeal extends Values<typeof listedShape>, Values<typeof plainShape> {
  deals_id: string
  user_id: string
  city: string
  state: string
  zipcode: string
  highlight_text: string
  instructions: string
  tags: string
  type_of_business: string
  limit_pur_per_person: string
  allow_multiple: string
  code_type: string
  discount_code: string
  discount_type: string
  discount_value: string
  /** JSON lists of the names of pictures and videos, and of the videos' stills. */
  media: string
  video_thumbs: string
  deals_status: string
  created_at: string
  /** Its days count by the clocks of this zone. */
  timezone: string
}

export interface StoredOption {
  id: string
  deals_id: string
  place: number
  option_title: string
  regular_price: string
  discount_percentage: string
  buyer_amount: string
  seller_amount: string
  vicinora_amount: string
  maximum_sell: number
  sold: number
}

/** What a business says of an option. The rest follows. */
export interface OptionChoice {
  /** Without one, it is the option that has stood at its place. Empty for a new one. */
  id?: string
  option_title: string
  regular_price: number | string
  discount_percentage: number
  maximum_sell: number
}

type NewDeal = Partial<StoredDeal> &
  Pick<
    StoredDeal,
    'deals_id' | 'user_id' | 'deals_name' | 'category_id' | 'service_type' | 'type' | 'start_date' | 'exp_date'
  > &
  Pick<StoredDeal, 'deals_status' | 'created_at'>

/** What lists choose a deal by: its words, and its days by the clocks of its place. Online, that is its owner's home. */
function forLists(db: Database, deal: NewDeal) {
  const { user_id, deals_name, business_name = '', tags = '', start_date, exp_date } = deal
  const timezone = deal.zipcode ? timeZoneOf(deal.zipcode) : homeTimeZone(db, user_id)
  const words = parseJSONList<{ tag?: string }>(tags).map(({ tag = '' }) => tag)
  return {
    search_text: searchText(deals_name, business_name, ...words),
    timezone,
    ...timesOf({ start_date, exp_date, timezone }),
  }
}

export const insertDeal = (db: Database, deal: NewDeal) => db.insert('deal', { ...deal, ...forLists(db, deal) })

/** Changes a deal, and with it what the lists choose it by. */
export function updateDeal(db: Database, deal: StoredDeal, changes: Partial<StoredDeal>) {
  const { deals_id } = deal
  db.update('deal', { deals_id }, { ...changes, ...forLists(db, { ...deal, ...changes }) })
}

/** A new option keeps the id that an app has given to it. Those with digits alone are the server's. */
const idFor = (db: Database, id: string) =>
  /\D/.test(id) && !db.get('SELECT 1 FROM deal_option WHERE id = ?', id) ? id : db.newId()

/**
 * Sets the options of a deal. Purchases keep their own prices. One that is taken out only loses its place: what has been bought
 * of it still counts if another device puts it back.
 */
export function setOptions(db: Database, deals_id: string, options: readonly OptionChoice[]) {
  const before = optionsOf(db, deals_id)
  db.run('UPDATE deal_option SET place = -rowid WHERE deals_id = ?', deals_id)
  for (const [place, { id = before[place]?.id ?? '', discount_percentage, ...option }] of options.entries()) {
    const regular_price = twoDecimals(option.regular_price)
    const columns = {
      ...option,
      place,
      regular_price,
      discount_percentage: String(discount_percentage),
      ...optionAmounts(regular_price, discount_percentage, dealsPercentage),
    }
    const { changes } = db.update('deal_option', { deals_id, id }, columns)
    if (!changes) db.insert('deal_option', { ...columns, deals_id, id: idFor(db, id) })
  }
}

/** A deal's row, whoever may see it. */
export const storedDeal = (db: Database, deals_id: string) =>
  db.get<StoredDeal>('SELECT * FROM deal WHERE deals_id = ?', deals_id)

export const optionsOf = (db: Database, deals_id: string) =>
  db.all<StoredOption>('SELECT * FROM deal_option WHERE deals_id = ? AND place >= 0 ORDER BY place', deals_id)
