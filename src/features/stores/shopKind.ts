import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Shop } from './types'

/** Business pages. Following is the owner's: `personKind` has it. */
export const shopKind = recordKind<Shop>('shop', { idOf: (shop) => shop.shop_id, picture: AppImages.noPages })
