import type { AppSettingsRecord, UserRecord } from '@/core/types'
import { isGateOpen } from '@/toolkit/rules/premiumGate'
import { plainText } from '@/toolkit/rules/richText'
import type { BoostKind } from '../types'

interface Situation {
  settings: AppSettingsRecord | null
  user: Pick<UserRecord, 'is_subscription'>
  /** The server has named a price for this kind. */
  isOnSale: boolean
}

/** Whether a person's own items of a kind have "Boost". */
export function showsBoost(kind: BoostKind, { settings, user, isOnSale }: Situation) {
  if (kind === 'profile') return isOnSale
  // Boosts have no gate of their own, and share that of scheduling.
  return isGateOpen(settings, 'schedule_post', user) || (kind === 'job' && isOnSale)
}

/** Only its first words tell a free boost that isn't due from one that no payment would get either. */
export const offersPaidBoost = (settings: AppSettingsRecord | null, message: string) =>
  settings?.free_boost_days === '1' && message.startsWith('You can')

/** Only the title of a post is HTML. In any other, "<3" is what was meant. */
export const plainTitle = (kind: BoostKind, title: string) => (kind === 'post' ? plainText(title) : title)
