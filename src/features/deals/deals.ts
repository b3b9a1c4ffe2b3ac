import { recordKind } from '@/core/store/recordKind'
import type { Deal } from './types'

export const deals = recordKind<Deal>('deal', { idOf: (deal) => deal.deals_id })
