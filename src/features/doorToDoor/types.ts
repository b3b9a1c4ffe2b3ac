/** An additional charge or a refund after a delivery was paid. */
export interface ExtraChargeRecord {
  /** One of `EXTRA_CHARGE_TYPE`. */
  type: string
  extra_charge: string
  reject_reason: string
  note_for_customer?: string
}
