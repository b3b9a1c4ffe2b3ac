import { rowsOf } from '@/core/api/answer'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useAppSelector, useUser } from '@/core/store/hooks'
import { productKind } from '@/features/product/productKind'
import { useRequest } from '@/toolkit/screens/useRequest'

const getListings = post(productApi.USER_SELL_PRODUCTS, { read: rowsOf })

/** The rows of `SellTab`. */
export function useListings() {
  const status = useAppSelector((state) => state.productList.sellFilter)
  // A boost, and photos that arrive after their listing, change the list while it is shown.
  const version = useAppSelector((state) => state.records.createdAt[productKind.name])
  const request = useRequest(() => getListings({ status }), useUser() && `listings ${status}`, {
    version,
    reloadsOnReturn: true,
    followsPushes: true,
  })
  return { ...request, rows: request.data ?? [] }
}
