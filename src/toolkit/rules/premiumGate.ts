import type { AppSettingsRecord, PremiumGate } from '@/core/types'

/**
 * Whether a feature is open to an account: the user's own for what they post, the seller's for what visitors of a
 * seller see.
 */
export function isGateOpen(
  settings: AppSettingsRecord | null,
  gate: PremiumGate,
  account: { is_subscription?: string | null } | null | undefined,
): boolean {
  const setting = settings?.[gate]
  return setting === '0' || (setting === '1' && account?.is_subscription === '1')
}
