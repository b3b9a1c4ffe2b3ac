import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'

/** Opens the delivery settings of an existing listing. */
export const openDoorToDoorListing =
  (product_id: string, navigation: Opener): AppThunk =>
  async () =>
    navigation.navigate('VicinoraDoorToDoorListing', { product_id, edit: true })
