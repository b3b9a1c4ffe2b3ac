import { rowsOf } from '@/core/api/answer'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { AppState } from '@/core/store/state'
import type { Role } from '@/features/orderRecord/types'
import { useRequest } from '@/toolkit/screens/useRequest'
import { setBuyOrdersListFilter, setSellerOrderListFilter } from './hub/filters'

const lists = {
  buyer: {
    load: post(productApi.USER_BUY_PRODUCTS, { read: rowsOf }),
    filterIn: (state: AppState) => state.productList.buyFilter,
    setFilter: setBuyOrdersListFilter,
  },
  seller: {
    load: post(OrdersApi.SELLER_ORDERS, { read: rowsOf, quiet: true }),
    filterIn: (state: AppState) => state.sellerOrder.filter,
    setFilter: setSellerOrderListFilter,
  },
}

/** What an `OrderList` shows. */
export function useOrderList(role: Role) {
  const { load, filterIn, setFilter } = lists[role]
  const dispatch = useAppDispatch()
  const filter = useAppSelector(filterIn)
  const request = useRequest(() => load({ filter }), useUser() && `${role} ${filter}`, {
    reloadsOnReturn: true,
    followsPushes: true,
  })
  const onFilter = (chosen: string) => void dispatch(setFilter(chosen))
  return { filter, onFilter, list: { ...request, rows: request.data ?? [] } }
}
