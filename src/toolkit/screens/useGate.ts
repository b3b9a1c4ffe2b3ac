import { useAppSelector, useUser } from '@/core/store/hooks'
import type { PremiumGate } from '@/core/types'
import { isGateOpen } from '../rules/premiumGate'

/** Whether the user may use what the settings can reserve for premium members. */
export function useGate(gate: PremiumGate) {
  const user = useUser()
  return useAppSelector((state) => isGateOpen(state.settings.settings, gate, user))
}
