import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useBoost } from '@/features/boost/useBoost'
import { orderRowSkeleton } from '@/features/orderRecord/OrderRow'
import { productStatus } from '@/features/product/rules/productStatus'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import { useShareStep } from '@/features/sharing/useShareStep'
import { List } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { Filter } from './hub/Filter'
import { setSellOrdersListFilter } from './hub/filters'
import { ListingRow } from './hub/ListingRow'
import { useListings } from './useListings'

const statuses = [{ status: '', name: 'All' }, ...productStatus]

/** The user's own listings, to boost, promote and share. */
export function SellTab() {
  const list = useListings()
  const dispatch = useAppDispatch()
  const status = useAppSelector((state) => state.productList.sellFilter)
  const boosting = useBoost('product')
  const share = useShareStep({ onShared: () => tellGoingLive('Product') })

  const reload = () => {
    list.reload()
    boosting.reload()
  }

  return (
    <Column fill>
      <Filter options={statuses} value={status} onChange={(chosen) => dispatch(setSellOrdersListFilter(chosen))} />
      <List
        key={status}
        list={{ ...list, reload }}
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
