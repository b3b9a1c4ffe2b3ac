import { useEffectEvent, useLayoutEffect } from 'react'
import { claimBack, type BackLayer } from './backClaims'

/** Holds a claim on Back while `isActive`. For the toolkit's own pieces: screens have `useBack`. */
export function useBackClaim(layer: BackLayer, isActive: boolean, answer: () => void) {
  const answerNow = useEffectEvent(answer)
  useLayoutEffect(() => (isActive ? claimBack(layer, () => answerNow()) : undefined), [layer, isActive])
}
