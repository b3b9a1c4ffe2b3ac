/*
 * Bills an item's owner for a boost at the regular price and then starts it, so a demo boost has a
 * payment behind it. An id that finds no item leaves both undone.
 */
import type { BoostKind } from '@/features/boost/types'
import type { Database } from '../../storage/database'
import { findItem } from '../content/kinds'
import { demoCard } from '../payments/demoCards'
import { chargeLater } from '../payments/takePayment'
import { tillOf } from '../payments/till'
import { priceOfBoost, startBoost } from './boosts'

/** The owner of a demo item has paid to boost it. */
export function payDemoBoost(db: Database, kind: BoostKind, id: string) {
  const item = findItem(db, kind, id)
  if (!item) return
  const bill = { amount: priceOfBoost(kind), name: item.title, type: 'boost', paid_for: id }
  chargeLater(tillOf(db), { ...bill, user_id: item.owner, card: demoCard(db) })
  startBoost(db, item, 3)
}
