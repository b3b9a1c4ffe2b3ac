/** What came to a delivery's price afterwards, or was paid back. */
export interface ExtraChargeRecord {
  /** One of `EXTRA_CHARGE_TYPE`. */
  type: string
  extra_charge: string
  reject_reason: string
  note_for_customer?: string
}
