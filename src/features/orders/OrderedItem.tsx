import type { Order } from '@/features/orderRecord/types'
import { ProductThumb } from '@/features/product/ProductThumb'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

/** What was bought: its picture, name, price, variant and count. `onPress` makes the picture a link. */
export function OrderedItem({ order, onPress }: { order: Order; onPress?: () => void }) {
  const { product, item_cost, quantity, variantFields } = order
  const [kind, size] = variantFields
  const picture = <ProductThumb media={product?.media ?? []} size={108} height={84} />
  return (
    <Row gap={12} align="start">
      {onPress ? (
        <Touch label={`Open ${product?.name ?? 'the product'}`} onPress={onPress}>
          {picture}
        </Touch>
      ) : (
        picture
      )}
      <Column fill gap={4}>
        <Column>
          <Text variant="title" lines={2}>
            {product?.name}
          </Text>
          <Text weight="bold">{`$ ${item_cost}`}</Text>
          {kind && <Text variant="note" color="secondary">{`${kind.title} : ${kind.value}`}</Text>}
        </Column>
        <Row gap={6} wrap>
          {size && <Tag text={`${size.title}: ${size.value}`} />}
          <Tag text={`QTY: ${quantity}`} />
        </Row>
      </Column>
    </Row>
  )
}

const Tag = ({ text }: { text: string }) => (
  <Row ground="page" radius="field" padX={8} padY={4} style={{ maxWidth: '100%' }}>
    <Text variant="note" weight="semiBold" style={{ flexShrink: 1 }}>
      {text}
    </Text>
  </Row>
)
