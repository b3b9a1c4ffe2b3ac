import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Deal } from './types'

export const dealKind = recordKind<Deal>('deal', { idOf: (deal) => deal.deals_id, picture: AppImages.noDeals })
