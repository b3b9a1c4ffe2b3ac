import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { deliveryDetails, openDelivery } from '@/features/onDemandDelivery/openDelivery'
import { reviewableDelivery } from '@/features/onDemandDelivery/reviewableDelivery'
import { openOrder } from '@/features/orderRecord/openOrder'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { OrderRow, orderRowSkeleton } from '@/features/orderRecord/OrderRow'
import { ReviewPopUp } from '@/features/orderRecord/ReviewPopUp'
import { HOME_DELIVERY_STATUS, ORDER_FILTER, ORDER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { arrivedStatuses, isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import type { Reviewable, Role } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { List } from '@/toolkit/lists/List'
import { mediaOf } from '@/toolkit/rules/media'
import { isOn } from '@/toolkit/rules/presence'
import { statusRow } from '@/toolkit/rules/statusRow'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { Filter } from './hub/Filter'
import type { ListedOrder } from './hub/types'
import { useOrderList } from './useOrderList'

/** The user's purchases or sales, under their filter. */
export function OrderList({ role }: { role: Role }) {
  const { list, filter, onFilter } = useOrderList(role)
  return (
    <Column fill>
      <Filter options={ORDER_FILTER} value={filter} onChange={onFilter} />
      <List
        key={filter}
        list={list}
        layout="cards"
        empty={{ picture: AppImages.noOrders, text: 'No Products To Display' }}
        skeleton={orderRowSkeleton}
      >
        {(row) => <ListedOrderRow row={row} role={role} onChanged={list.retry} />}
      </List>
    </Column>
  )
}

/** A row needn't tell how its order travels. Only a driver's tip depends on that, and the whole record is loaded before it. */
const readRow = (row: ListedOrder): Reviewable => ({
  order_type: ORDER_TYPE.DELIVERY,
  home_delivery: HOME_DELIVERY_STATUS.ORDER_DELIVERY_DOOR_TO_DOOR,
  ...row,
  ...readMarkers(row),
  ...(isOn(row.on_demand_delivery) && {
    order_id: row.delivery_order_id,
    order_type: ORDER_TYPE.ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW,
  }),
})

function ListedOrderRow({ row, role, onChanged }: { row: ListedOrder; role: Role; onChanged: () => void }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const order = readRow(row)
  const { order_id, order_status } = order

  const open = () => dispatch(isOnDemand(order) ? openDelivery(order_id, navigation) : openOrder(order_id, navigation))

  const loadWhole = async () => {
    if (!isOnDemand(order)) return (await dispatch(orderDetails.ask(order_id))).data
    const { data } = await dispatch(deliveryDetails.ask(order_id))
    return data && reviewableDelivery(data)
  }

  return (
    <OrderRow
      createdAt={row.create_at}
      title={row.product_name || (row.name ?? '')}
      media={mediaOf(row)}
      amount={role === 'buyer' ? (row.pay_amount ?? '') : undefined}
      facts={[{ text: row.order_no }]}
      status={statusRow(ORDER_STATUS, order_status)}
      onPress={open}
    >
      {arrivedStatuses.includes(order_status) && (
        // The key keeps what was typed from going to the next order that this cell shows.
        <ReviewPopUp key={order_id} order={order} loadOnPress={loadWhole} onReviewAdd={onChanged} />
      )}
    </OrderRow>
  )
}
