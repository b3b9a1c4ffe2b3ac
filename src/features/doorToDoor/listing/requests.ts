import { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { givenTexts } from '@/toolkit/rules/presence'

/** The pick-up address that the seller gave last. The form works without it. */
export const getProductD2DAddress = post(productApi.PRODUCT_D2D_ADDRESS, {
  quiet: true,
  read: (sent) => givenTexts(sent, ['d2d_address', 'd2d_place_id', 'd2d_apartment_no']),
})

/** Saves the door-to-door settings of a listing, and nothing else of it. */
export const updateVicinoraD2DListing = post(VicinoraDoorToDoor.UPDATE_DOOR_TO_DOOR, { repeats: false })
