import type { HelperOption } from '@/features/delivery/rules/helpers'
import type { DeliveryCharges, DeliveryItem, PickUpTime, WorkingOption } from '@/features/delivery/types'

/** What a buyer asks of the driver, from the address to the checkout. */
export interface BuyerDraft {
  D2DZipcode: string
  /** Whether the drivers go there. Null until it has been checked. */
  D2DZipcodeVerified: boolean | null
  D2DStateId: string
  /** Both are empty until a suggestion has been accepted. */
  D2DAddress: string
  D2DAddressPlaceId: string
  D2DAppartment: string
  D2Dmobile: string
  /** Empty until the catalogue has come. */
  D2DSelectedOptions: WorkingOption[]
  D2DDescribe: string
  D2DHelperOption: HelperOption | null
  items: DeliveryItem[]
  /** The earliest first. */
  times: PickUpTime[]
  D2DCharges: DeliveryCharges | null
}
