import type { CommissionBand } from '@/features/product/types'
import { twoDecimals } from '@/toolkit/rules/money'

/** What Vicinora keeps of one piece's price: the band's share, unless its flat rate is more. Null outside all bands. */
export function commissionOn(price: number, bands: readonly CommissionBand[]) {
  const band = bands.find(({ min_price, max_price }) => Number(min_price) <= price && price <= Number(max_price))
  if (!band) return null
  const share = (Number(band.percentage) * price) / 100
  const type = share < Number(band.flate_rate) ? ('flate_rate' as const) : ('percentage' as const)
  const amount = Math.max(share, Number(band.flate_rate))
  return { band, type, amount, sellerAmount: Math.max(0, price - amount) }
}

/** The commission as an order or offer carries it. A product without bands has none of these fields. */
export function commissionFields(price: number, bands: readonly CommissionBand[]) {
  if (!bands.length) return {}
  const found = commissionOn(price, bands)
  if (!found) return { comm_type: '', comm_per: '', commission: '', comm_after_amount: '' }
  const { band, type, amount, sellerAmount } = found
  return {
    comm_type: type,
    comm_per: band.percentage,
    commission: type === 'flate_rate' ? band.flate_rate : twoDecimals(amount),
    comm_after_amount: sellerAmount ? twoDecimals(sellerAmount) : '0',
  }
}
