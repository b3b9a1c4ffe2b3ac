import { ProductThumb } from '@/features/product/ProductThumb'
import type { Product } from '@/features/product/types'
import type { Choices } from '@/features/purchase/types'
import { RootNavigation } from '@/navigation/RootNavigation'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  product: Product
  purchase: Choices
  price: string
  /** Makes the chips lead to where variant and quantity are chosen. */
  onChangeChoice?: () => void
}

/** What is being bought. */
export function ProductBlock({ product: { product_id, name, media }, purchase, price, onChangeChoice }: Props) {
  const [, size] = purchase.multipleVariant
  return (
    <Row gap={16} pad={16}>
      {/* Pushed, since returning to the page below would end the purchase. */}
      <Touch label="View product" onPress={() => RootNavigation.push('productDetail', { product_id })}>
        <ProductThumb media={media} size={88} />
      </Touch>
      <Column fill gap={2}>
        <Text variant="heading" weight="semiBold" lines={2}>
          {name.replace(/[\r\n]/g, '')}
        </Text>
        <Price amount={price} />
        <Row wrap gap={8} style={{ marginTop: 6 }}>
          {size ? <Choice text={`Size : ${size}`} onPress={onChangeChoice} /> : null}
          <Choice text={`QTY : ${purchase.quantity}`} onPress={onChangeChoice} />
        </Row>
      </Column>
    </Row>
  )
}

function Choice({ text, onPress }: { text: string; onPress?: () => void }) {
  const chip = (
    <Row padX={10} radius="field" ground="page" style={{ height: 28 }}>
      <Text variant="note" weight="semiBold">
        {text}
      </Text>
    </Row>
  )
  return onPress ? (
    <Touch hitSlop={{ top: 8, bottom: 8 }} onPress={onPress}>
      {chip}
    </Touch>
  ) : (
    chip
  )
}
