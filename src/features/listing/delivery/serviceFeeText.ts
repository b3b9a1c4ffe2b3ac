import { lowestPrice } from '@/features/product/rules/variants'
import type { CommissionBand } from '@/features/product/types'
import { commissionOn } from '@/features/purchase/rules/commission'
import { parseJSONList } from '@/toolkit/rules/json'
import type { ListingDraft } from '../types'

type Terms = Pick<ListingDraft, 'commission' | 'variants' | 'productShippingSwitch'>

/** What the seller is told about our share. Empty where there is nothing to tell. */
export function serviceFeeText({ commission, variants, productShippingSwitch }: Terms) {
  if (!commission) return ''
  if (variants.length) {
    const bands = parseJSONList<CommissionBand>(commission.new_commission)
    const band = commissionOn(Number(lowestPrice(variants)), bands)?.band
    return band ? `${band.percentage}% or $${band.flate_rate} whichever is greater will be applied as service fee.` : ''
  }
  if (!productShippingSwitch) return ''
  const fee = commission.type === 'flate_rate' ? `$${commission.flate_rate}` : `${commission.percentage}%`
  const subject = commission.free === '1' ? 'Vicinora has waived the' : fee
  return `${subject} service fee applies to items sold through Shipping option.`
}
