/** The order to which a home delivery is being added. */
import { HandOverCode } from '@/features/orderRecord/HandOverCode'
import { promoLine } from '@/features/orderRecord/moneyLines'
import { ORDER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Order } from '@/features/orderRecord/types'
import { ProductThumb } from '@/features/product/ProductThumb'
import { formatDay } from '@/toolkit/rules/dates'
import { amountOf } from '@/toolkit/rules/money'
import { statusRow } from '@/toolkit/rules/statusRow'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { MoneyRows } from '@/toolkit/ui/layout/MoneyRows'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'

export function OrderSummary({ order, onProduct }: { order: Order; onProduct: () => void }) {
  const { product, pay_amount, create_at, order_no, order_number } = order
  const [variant] = order.variantFields
  const status = statusRow(ORDER_STATUS, order.order_status)
  return (
    <>
      <Card padX={edge} padY={12}>
        <MoneyRows
          rows={[
            { label: 'Total', amount: pay_amount },
            variant && { label: 'Variant', value: `${variant.title} : ${variant.value}` },
            create_at !== '' && { label: 'Order Date', value: formatDay(create_at) },
            order_no !== '' && { label: 'Order Number', value: order_no },
            order_number !== '' && { label: 'Order Number', value: order_number },
          ]}
        />
      </Card>

      <Card pad={edge} gap={12}>
        {product && (
          <Row gap={12}>
            <Touch label={`Open ${product.name}`} onPress={onProduct}>
              <ProductThumb media={product.media} />
            </Touch>
            <Column fill gap={2}>
              <Text variant="title" lines={2}>
                {product.name}
              </Text>
              <Price amount={product.price} variant="title" />
            </Column>
          </Row>
        )}
        <Divider />
        <Row justify="between" gap={16}>
          <Text color="secondary" style={{ flexShrink: 1 }}>
            Order Status
          </Text>
          {status && <StatusBadge label={status.name} color={status.color} />}
        </Row>
        <HandOverCode order={order} role="buyer" />
      </Card>
    </>
  )
}

export function OrderAmounts({ order }: { order: Order }) {
  const { quantity, offer_amount, item_cost, pickup_fee, total_cost } = order
  const items = {
    label: `${offer_amount ? 'Offer' : 'Price'} x ${quantity}`,
    amount: amountOf(offer_amount || item_cost) * amountOf(quantity),
  }
  return (
    <MoneyCard
      title="Order"
      rows={[
        { label: 'QTY', value: quantity },
        items,
        amountOf(pickup_fee) > 0 && { label: 'Pickup Fee', amount: pickup_fee },
        promoLine(order),
        total_cost !== '' && { label: 'Item Total', amount: total_cost },
        order.tax !== '' && { label: 'Tax', amount: order.tax_amount },
      ]}
      total={{ label: 'Order Total', amount: order.pay_amount }}
    />
  )
}
