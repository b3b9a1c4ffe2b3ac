/*
 * Tells a seller what a sale at a given price would bring and what is kept of it. The endpoint has
 * `commissionOn` choose from the bands, and answers with the rates, both amounts and the whole
 * table of bands.
 */
import { settingsApi } from '@/core/api/endpoints'
import type { CommissionBand } from '@/features/product/types'
import { commissionOn } from '@/features/purchase/rules/commission'
import { twoDecimals } from '@/toolkit/rules/money'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { cents } from '../../api/fields'

/** What we keep of a sale, by its price. */
export const commissionBands: CommissionBand[] = [
  { min_price: '0', max_price: '50', percentage: '8', flate_rate: '0.50' },
  { min_price: '50', max_price: '500', percentage: '6', flate_rate: '4.00' },
  { min_price: '500', max_price: '1000000', percentage: '4', flate_rate: '30.00' },
]

const noPrice = 'Enter a valid price.'

export const commissionEndpoints = [
  signedIn(settingsApi.COMMISSION, { price: cents.saying(noPrice) }, ({ fields }) => {
    // The field is in cents and the bands are not: 2500 becomes 25 before it is compared with
    // them.
    const commission = commissionOn(fields.price / 100, commissionBands)
    // A price without a commission gets the same message as one that can't be read.
    if (!commission) throw refuse(noPrice)
    return {
      type: commission.type,
      flate_rate: commission.band.flate_rate,
      percentage: commission.band.percentage,
      free: '0',
      seller_amount: twoDecimals(commission.sellerAmount),
      vicinora_amount: twoDecimals(commission.amount),
      new_commission: JSON.stringify(commissionBands),
    }
  }),
]
