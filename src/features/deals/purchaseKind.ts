import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { BoughtDeal } from './types'

/** The user's purchases of vouchers, each with its deal. */
export const purchaseKind = recordKind<BoughtDeal>('dealPurchase', {
  idOf: (purchase) => purchase.order_id,
  picture: AppImages.noDeals,
})
