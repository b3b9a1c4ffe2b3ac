import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { needsRate } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import { useRequest } from '@/toolkit/screens/useRequest'
import { changePurchase } from './buyNowSlice'
import { getShippoShippingRate } from './getShippoShippingRate'

/**
 * Asks what the carrier wants for the parcel, wherever that is missing, and again with each load of the product. Nothing may
 * be placed while it `isMissing`. If the question was lost, it is asked again by itself, and by `retry`.
 */
export function useShippingRate(product: ProductDetails, loadedAt: number) {
  const dispatch = useAppDispatch()
  const purchase = useAppSelector((state) => state.buyNow)
  const { quantity, shippoShippingDetails: rate, shippoAddressObjectId: buyer_object_id } = purchase
  const isNeeded = purchase.orderType === ORDER_TYPE.SHIPPING && needsRate(product)

  const { product_id } = product
  const { data, refusal, state, retry } = useRequest(
    () => getShippoShippingRate({ quantity, product_id, buyer_object_id: buyer_object_id ?? '' }),
    // An address that the carriers don't know yet gets its price when it is saved.
    isNeeded && buyer_object_id ? `rate for ${quantity} to ${buyer_object_id}` : null,
    { version: loadedAt, isFresh: () => rate !== null },
  )
  useEffect(() => {
    if (data) dispatch(changePurchase({ shippoShippingDetails: data }))
  }, [data, dispatch])

  const isMissing = isNeeded && rate === null
  return { isMissing, isRefused: isMissing && refusal !== null, isAsking: isMissing && state === 'loading', retry }
}
