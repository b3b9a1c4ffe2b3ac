import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import { today } from '@/toolkit/rules/dates'
import { dealKind } from '../dealKind'
import { purchaseKind } from '../purchaseKind'
import { readDeal, readPurchase, readSavedDeal } from '../readDeal'
import { getBoughtDeals, getDeals, getSavedDeals } from '../requests'
import type { Deal } from '../types'

export interface DealQuery {
  keyword: string
  category_id: string
  /** Counts the searches, so that the same words are asked for again. */
  round: number
}

const pictureOf = ({ media: [first] }: Deal) => (first?.video ? first.thumbnail : first?.uri)

/** The three lists of the deals tab. They load with the screen, so that another tab is there at once. */
export function useDealLists(query: DealQuery, isLoggedIn: boolean) {
  const zipcode = useAppSelector(shoppingZip)
  const keyFor = (list: string, asked?: DealQuery) => (isLoggedIn ? JSON.stringify([list, zipcode, asked]) : null)
  const { keyword, category_id } = query

  const all = useList({
    key: keyFor('deals', query),
    kind: dealKind,
    // The phone's day is for servers that don't know a deal's place.
    load: () => getDeals({ keyword, category_id, zipcode, page: '1', today_date: today() }),
    read: readDeal,
    pictureOf,
  })
  const saved = useList({
    key: keyFor('saved deals'),
    kind: dealKind,
    only: (deal) => deal.saved !== false,
    load: () => getSavedDeals({ zipcode }),
    read: readSavedDeal,
  })
  const bought = useList({
    key: keyFor('bought deals'),
    kind: purchaseKind,
    load: () => getBoughtDeals({ zipcode }),
    read: readPurchase,
  })
  return { all, saved, bought }
}
