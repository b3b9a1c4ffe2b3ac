import type { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import type { HelperOption } from '@/features/delivery/rules/helpers'
import type { DeliveryCharges, DeliveryItem, PickUpTime, WorkingOption } from '@/features/delivery/types'
import type { ProductRecord } from '@/features/product/types'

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

type Door = 'd2d_address' | 'd2d_place_id' | 'd2d_apartment_no'
type Wishes = 'd2d_options' | 'd2d_preferred_timing' | 'd2d_description'

declare module '@/core/api/types' {
  interface Contracts {
    /** All of it is empty for a seller who has never given one. */
    [productApi.PRODUCT_D2D_ADDRESS]: { answer: Pick<ProductRecord, Door> }
    [VicinoraDoorToDoor.UPDATE_DOOR_TO_DOOR]: {
      fields: Pick<ProductRecord, 'product_id' | Door | Wishes> & { vicinora_d_to_d: '1' }
    }
  }
}
