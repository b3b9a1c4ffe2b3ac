import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useBoost } from '@/features/boost/useBoost'
import { orderRowSkeleton } from '@/features/orderRecord/OrderRow'
import { products } from '@/features/product/products'
import { productStatus } from '@/features/product/rules/productStatus'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import { useShareStep } from '@/features/sharing/useShareStep'
import { List } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { Filter } from './hub/Filter'
import { ListingRow } from './hub/ListingRow'
import { fetchSellProducts, setSellOrdersListFilter } from './hub/productListSlice'

const statuses = [{ status: '', name: 'All' }, ...productStatus]

/** The user's own listings, to boost, promote and share. It loads its own rows, so that any screen behind a login can show it. */
export function SellTab() {
  const dispatch = useAppDispatch()
  const status = useAppSelector((state) => state.productList.sellFilter)
  const rows = useAppSelector((state) => state.productList.sellProductList)
  // A boost, and photos that arrive after their listing, change the list while it is shown.
  const version = useAppSelector((state) => state.records.createdAt[products.name])
  const request = useRequest(() => dispatch(fetchSellProducts({ status })), status, {
    version,
    reloadsOnReturn: true,
    followsPushes: true,
  })

  const boosting = useBoost('product')
  const share = useShareStep({ onShared: () => tellGoingLive('Product') })

  const reload = () => {
    request.reload()
    boosting.reload()
  }

  return (
    <Column fill>
      <Filter options={statuses} value={status} onChange={(chosen) => dispatch(setSellOrdersListFilter(chosen))} />
      <List
        key={status}
        list={{ ...request, rows, reload }}
        layout="cards"
        empty={{ picture: AppImages.noProducts, text: 'No Products To Display' }}
        skeleton={orderRowSkeleton}
      >
        {(row) => <ListingRow row={row} boosting={boosting} onShare={(id) => share.open({ kind: 'product', id })} />}
      </List>
      {boosting.dialogs}
      {share.sheet}
    </Column>
  )
}
