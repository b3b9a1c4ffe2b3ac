import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { openConversation } from '@/features/chat/openConversation'
import type { Order } from '@/features/orderRecord/types'
import { openProduct } from '@/features/product/openProduct'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { Heading } from '@/toolkit/ui/text/Heading'
import { OrderedItem } from '../OrderedItem'

/** The width of a row's icon and its gap. */
const inset = 32

export function ShipmentDetail({ order, mayDispute }: { order: Order; mayDispute: boolean }) {
  const { order_id, product_id, seller_id, buyer_id } = order
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const showProduct = () => dispatch(openProduct(product_id, navigation))
  const write = () => openConversation({ productId: product_id, sellerId: seller_id, buyerId: buyer_id })

  return (
    <Card padX={edge} padY={0}>
      <Column gap={12} padY={12}>
        <Heading>Shipment Detail</Heading>
        <OrderedItem order={order} onPress={showProduct} />
      </Column>
      <Divider />
      {mayDispute && (
        <>
          <ListRow
            icon="flag"
            title="Dispute Order"
            onPress={() => navigation.navigate('DisputeOrder', { order_id })}
          />
          <Divider inset={inset} />
        </>
      )}
      <ListRow icon="refresh" title="Order Again" onPress={showProduct} />
      <Divider inset={inset} />
      <ListRow icon="message-circle" title="Write a message Seller" onPress={write} />
    </Card>
  )
}
