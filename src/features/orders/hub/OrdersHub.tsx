import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useStartListing } from '@/features/header/useStartListing'
import { useBadgeCounts } from '@/features/orderRecord/useBadgeCounts'
import type { ScreenProps } from '@/navigation/routes'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { TabHub } from '@/toolkit/screens/TabHub'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { OrderList } from '../OrderList'
import { SellTab } from '../SellTab'
import { setBuyOrdersListFilter, setSellerOrderListFilter } from './filters'

const tabs = { purchases: 0, listings: 1, sold: 2 }

/** All that the user buys and sells. */
export default function OrdersHub(props: ScreenProps<'notificationScreen'>) {
  return useLoginGate() && <Hub {...props} />
}

function Hub({ route: { params }, navigation }: ScreenProps<'notificationScreen'>) {
  useScreenAhead('BuyOrderDetail')
  const dispatch = useAppDispatch()
  const { purchaseOrders, sellerOrders, refresh } = useBadgeCounts()
  const { openForm } = useStartListing()

  useFocusEffect(
    useCallback(() => {
      const { jumpTo, filter = '' } = params ?? {}
      if (jumpTo === tabs.purchases) dispatch(setBuyOrdersListFilter(filter))
      if (jumpTo === tabs.sold) dispatch(setSellerOrderListFilter(filter))
    }, [dispatch, params]),
  )

  return (
    <TabHub
      params={params}
      header={(shown) => (
        <HeaderBar
          title="Orders & Listings"
          hasLongTitle
          right={
            <>
              {shown === tabs.listings && <IconButton icon="plus" size={24} label="New listing" onPress={openForm} />}
              <IconButton
                icon="currency-dollar"
                size={20}
                color="action"
                label="Payout"
                onPress={() => navigation.navigate('Payout')}
              />
            </>
          }
        />
      )}
      swipes
      tabs={[
        {
          label: 'Purchases',
          badge: purchaseOrders,
          onChoose: refresh,
          page: () => <OrderList role="buyer" />,
        },
        { label: 'Listings', page: () => <SellTab /> },
        {
          label: 'Sold',
          badge: sellerOrders,
          onChoose: refresh,
          page: () => <OrderList role="seller" />,
        },
      ]}
    />
  )
}
