/** Vicinora's share of a price. */
export interface CommissionRecord {
  type: 'flate_rate' | 'percentage'
  flate_rate: string
  percentage: string
  /** "1" while Vicinora waives its share. */
  free: string
  seller_amount: string
  vicinora_amount: string
  /** JSON text: the steps of price at which the share changes. */
  new_commission: string
}
