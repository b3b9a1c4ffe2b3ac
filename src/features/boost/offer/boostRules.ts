import { isGateOpen, type Settings } from '@/core/session/rules'
import { plainText } from '@/toolkit/rules/richText'
import type { BoostKind } from '../types'

interface Situation {
  settings: Settings | null
  isMember: boolean
  /** The server has named a price for this kind. */
  isOnSale: boolean
}

/** Whether a person's own items of a kind have "Boost". */
export function showsBoost(kind: BoostKind, { settings, isMember, isOnSale }: Situation) {
  // They also say whether the paid boost is offered after a refusal.
  if (!settings) return false
  if (kind === 'profile') return isOnSale
  // Boosts have no gate of their own, and share that of scheduling.
  return isGateOpen(settings, 'schedule_post', isMember) || (kind === 'job' && isOnSale)
}

/** Only its first words tell a free boost that isn't due from one that no payment would get either. */
export const offersPaidBoost = (settings: Settings | null, message: string) =>
  !!settings?.hasFreeBoosts && message.startsWith('You can')

/** Only the title of a post is HTML. In any other, "<3" is what was meant. */
export const plainTitle = (kind: BoostKind, title: string) => (kind === 'post' ? plainText(title) : title)
