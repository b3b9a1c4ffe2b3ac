import { useEffect, useEffectEvent } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { preloadHelpList } from '@/features/help/helpSlice'
import { getDeviceId } from '@/platform/device'
import type { Request } from '@/toolkit/screens/useRequest'
import { changeStatus } from '../changeStatus'
import { productViewCountAdd } from '../requests'
import { mayBecome } from '../rules/ownerActions'
import { productSetStatus } from '../rules/productStatus'
import { stockLeft } from '../rules/stock'
import type { Product } from '../types'

const { Sold } = productSetStatus

const countView =
  (product_id: string): AppThunk =>
  async (_, getState) => {
    await productViewCountAdd({ product_id, device_id: await getDeviceId(), zipcode: shoppingZip(getState()) })
  }

/** What goes with each visit to a product's page. The page waits for none of it. */
export function useProductVisit(product_id: string, { data: product, state }: Request<Product>) {
  const dispatch = useAppDispatch()
  const user = useUser()

  useEffect(() => {
    void dispatch(fetchSettings())
    void dispatch(preloadHelpList())
    void dispatch(countView(product_id))
  }, [dispatch, product_id])

  // An owner who finds their listing without stock has sold it. A record from an earlier visit doesn't prove that.
  const isOwnAndFresh = state === 'done' && !!user && product?.user_id === user.user_id
  const markIfSoldOut = useEffectEvent(() => {
    const hasRunOut = product && stockLeft(product) === 0 && mayBecome(product.product_status, Sold)
    if (hasRunOut) void dispatch(changeStatus(product_id, Sold))
  })
  useEffect(() => {
    if (isOwnAndFresh) markIfSoldOut()
  }, [isOwnAndFresh])
}
