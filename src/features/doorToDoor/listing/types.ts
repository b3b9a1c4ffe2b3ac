import type { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import type { ProductRecord } from '@/features/product/types'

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
