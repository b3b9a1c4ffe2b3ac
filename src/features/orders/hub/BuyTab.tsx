import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import { OrderList } from './OrderList'
import { fetchBuyProducts, setBuyOrdersListFilter } from './productListSlice'

/** What the user has bought, and the deliveries that they have booked. */
export function BuyTab() {
  const dispatch = useAppDispatch()
  const filter = useAppSelector((state) => state.productList.buyFilter)
  const rows = useAppSelector((state) => state.productList.buyProductList)
  const request = useRequest(() => dispatch(fetchBuyProducts({ filter })), filter, {
    reloadsOnReturn: true,
    followsPushes: true,
  })

  return (
    <OrderList
      role="buyer"
      list={{ ...request, rows }}
      filter={filter}
      onFilter={(chosen) => dispatch(setBuyOrdersListFilter(chosen))}
    />
  )
}
