import { useSubmit } from '@/toolkit/forms/useSubmit'
import { askApplePay } from '../askApplePay'
import type { ApplePay, ApplePaySheet } from '../types'

export interface ApplePayOffer extends ApplePaySheet {
  /** Asked before the sheet opens. With false it has told the person what is missing, such as an address. */
  isReady?: () => boolean
}

/** A press that opens Apple's sheet, and whether it is open. `onChoose` is called once the person has agreed there. */
export const useApplePay = (offer: ApplePayOffer, onChoose: (means: ApplePay) => void) =>
  useSubmit(async () => {
    if (offer.isReady?.() === false) return
    const means = await askApplePay(offer)
    if (means) onChoose(means)
  })
