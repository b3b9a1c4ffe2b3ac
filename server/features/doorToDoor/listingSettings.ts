/*
 * Reads back the pick-up address a seller used last and saves the door-to-door settings of a
 * listing. Both the endpoint and the console save through saveSettings, so neither gets round the
 * refusal for sold products. The acting user comes from the context, which is how the console can
 * save for a seller.
 */
import { productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { refusals } from '@/features/product/rules/refusals'
import { isSold } from '@/features/product/rules/stock'
import type { ProductRecord } from '@/features/product/types'
import { done, refuse } from '../../api/answers'
import { signedIn, type ActingContext } from '../../api/endpoints'
import type { Values } from '../../api/field'
import { id, unread } from '../../api/fields'
import { ownItem } from '../content/ownItem'
import { pickUpFrom, pickUpShape } from '../listing/pickUp'
import { findProduct, updateProduct } from '../product/products'

type PickUpAddress = Pick<ProductRecord, 'd2d_address' | 'd2d_place_id' | 'd2d_apartment_no'>

/**
 * Serves both as the endpoint's shape and as the type of what saveSettings reads, so the two can't
 * drift apart.
 */
const settings = { product_id: id, ...pickUpShape }

export function saveSettings(context: ActingContext<Values<typeof settings>>) {
  const { db, fields } = context
  const product = findProduct(db, ownItem(context, 'product', fields.product_id).id)!
  if (isSold(product)) throw refuse(refusals.editingSold.text)

  // Delivery by car is ours to give and to take.
  const vicinora_d_to_d = product.vicinora_d_to_d === '2' ? '2' : '1'
  // Saving also switches door-to-door delivery on: '2' stays '2' and any other value becomes '1'.
  // The vicinora_d_to_d that the form sends has no say in it.
  updateProduct(db, product, { vicinora_d_to_d, ...pickUpFrom(fields, product.zipcode) })
}

/**
 * The first endpoint offers the address of the user's newest product that has a place id; rowid
 * settles ties between equal creation times. Without such a product the answer is three empty
 * texts, so its form stays the same.
 */
export const listingSettingsEndpoints = [
  signedIn(
    productApi.PRODUCT_D2D_ADDRESS,
    {},
    ({ db, user }) =>
      db.get<PickUpAddress>(
        `SELECT d2d_address, d2d_place_id, d2d_apartment_no FROM product
          WHERE user_id = ? AND d2d_place_id <> '' ORDER BY created_at DESC, rowid DESC`,
        user.user_id,
      ) ?? { d2d_address: '', d2d_place_id: '', d2d_apartment_no: '' },
  ),

  signedIn(VicinoraDoorToDoor.UPDATE_DOOR_TO_DOOR, { ...settings, ...unread('vicinora_d_to_d') }, (context) => {
    saveSettings(context)
    return done('Your door to door settings have been saved.')
  }),
]
