import { orderingIsOff } from '@/features/purchase/rules/orderingIsOff'
import { refuse } from '../../api/answers'
import type { Database } from '../../storage/database'
import { settingsOf } from '../shell/settings'

/** Refuses the request while ordering is switched off. */
export function requireOrdering(db: Database) {
  if (settingsOf(db).isOrderingOff) throw refuse(orderingIsOff)
}
