import { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The pick-up address that the seller gave last. The form works without it. */
export const getProductD2DAddress = post(productApi.PRODUCT_D2D_ADDRESS, { quiet: true })

/** Saves the door-to-door settings of a listing, and nothing else of it. */
export const updateVicinoraD2DListing = post(VicinoraDoorToDoor.UPDATE_DOOR_TO_DOOR, { repeats: false })
