import type { Settings } from '@/core/session/rules'
import { isAhead } from '@/features/delivery/rules/pickUpWindow'
import { fromTiming } from '@/features/delivery/rules/timings'
import type { DeliveryTiming } from '@/features/delivery/types'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { Offer } from '../types'
import { goesByCar } from './offerState'

/** What the seller of a door-to-door offer has to settle before accepting it. */
export interface SellersPart {
  time: DeliveryTiming | undefined
  agreesToHelpers: boolean
  mobile: string
}

type Delivered = Pick<Offer, 'home_delivery'>

/** Checked before the card and the mobile number. */
export const acceptanceRules = (offer: Delivered, part: SellersPart): FieldRule<keyof SellersPart>[] => [
  [part.time !== undefined, 'Please select a delivery time.', 'time'],
  [!part.time || isAhead(fromTiming(part.time)), 'This delivery time has passed.', 'time'],
  [part.agreesToHelpers || goesByCar(offer), "Please agree to buyer's helper request.", 'agreesToHelpers'],
]

/** What the seller pays if the driver finds nobody at their door. */
export const noShowFee = (offer: Delivered, settings: Settings | null) =>
  (goesByCar(offer) ? settings?.car_seller_not_available : settings?.seller_not_available) || '0'
