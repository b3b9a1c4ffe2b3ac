import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import { OrderList } from './hub/OrderList'
import { fetchSellerOrderList, setSellerOrderListFilter } from './hub/sellerOrderSlice'

/** What the user has sold. It loads its own rows, so that any screen behind a login can show it. */
export function OrdersTab() {
  const dispatch = useAppDispatch()
  const { filter, orderList: rows } = useAppSelector((state) => state.sellerOrder)
  const request = useRequest(() => dispatch(fetchSellerOrderList({ filter })), filter, {
    reloadsOnReturn: true,
    followsPushes: true,
  })

  return (
    <OrderList
      role="seller"
      list={{ ...request, rows }}
      filter={filter}
      onFilter={(chosen) => dispatch(setSellerOrderListFilter(chosen))}
    />
  )
}
