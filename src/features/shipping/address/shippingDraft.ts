/** What the address form does to the purchase in `buyNow`. */
import type { Outcome } from '@/core/api/answer'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppDispatch, AppThunk } from '@/core/store/state'
import { getCityAndState } from '@/features/accounts/requests'
import { changePurchase, clearShippingAddressDetails } from '@/features/purchase/buyNowSlice'
import { getShippoShippingRate } from '@/features/purchase/getShippoShippingRate'
import type { Purchase } from '@/features/purchase/types'
import { placeFields, postalAddressOf } from '../rules/addresses'
import type { ShippoAddressRecord } from '../types'

/** A rate belongs to one exact address, and goes with any edit. */
export const editAddress = (changes: Partial<Purchase>) =>
  changePurchase({ ...changes, shippoAddressObjectId: null, shippoShippingDetails: null })

/** Gives up what has been typed since `before`. An address that had its rate by then stands. */
export const discardAddress = (before: Purchase) => (dispatch: AppDispatch) => {
  if (before.shippoShippingDetails) return void dispatch(changePurchase(before))
  dispatch(clearShippingAddressDetails())
  dispatch(editAddress({ tax: '', rememberShippingDetails: false }))
}

/**
 * Takes an address as the carriers have accepted it, together with its rate. Without one, nothing changes. Null if nobody waits
 * for it.
 */
export const acceptAddress =
  (record: ShippoAddressRecord, product_id: string): AppThunk<Outcome<unknown> | null> =>
  async (dispatch, getState) => {
    const { quantity, zipcode: typed } = getState().buyNow
    const address = postalAddressOf(record)

    // The tax is that of the place where the parcel really goes.
    const answers = await readUnderLoader(() =>
      Promise.all([
        address.zipcode === typed ? null : getCityAndState({ zipcode: address.zipcode }),
        getShippoShippingRate({ quantity, product_id, buyer_object_id: record.object_id }),
      ]),
    )
    if (!answers) return null
    const [place, rate] = answers
    if (place && !place.ok) return place
    if (rate.ok && getState().buyNow.product_id === product_id) {
      const accepted = { ...address, shippoAddressObjectId: record.object_id, shippoShippingDetails: rate.data }
      dispatch(changePurchase({ ...(place && placeFields(place.data)), ...accepted }))
    }
    return rate
  }
