import { isGateOpen, isPremium } from '@/core/session/rules'
import { useSettings, useUser } from '@/core/store/hooks'
import type { PremiumGate } from '@/core/types'

/** Whether the user may use what the settings can reserve for premium members. */
export const useGate = (gate: PremiumGate) => isGateOpen(useSettings(), gate, isPremium(useUser()))
