import { readVarient } from '@/features/product/rules/variants'
import type { ProductDetails } from '@/features/product/types'
import { ProductStrip } from '@/features/purchase/ProductStrip'
import { varientOf } from '@/features/purchase/rules/choice'
import type { Choices } from '@/features/purchase/types'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  product: ProductDetails
  purchase: Choices
  price: string
  /** Makes the chips lead to where variant and quantity are chosen. */
  onChangeChoice?: () => void
}

/** What is being bought, and how much of it. */
export function ProductBlock({ product, purchase, price, onChangeChoice }: Props) {
  const { fields } = readVarient(varientOf(product, purchase))
  return (
    <Column pad={16}>
      <ProductStrip product={product} price={price} picture={{ size: 88 }}>
        <Row wrap gap={8} style={{ marginTop: 6 }}>
          {fields.map(({ title, value }) => (
            <Choice key={title} text={`${title} : ${value}`} onPress={onChangeChoice} />
          ))}
          <Choice text={`QTY : ${purchase.quantity}`} onPress={onChangeChoice} />
        </Row>
      </ProductStrip>
    </Column>
  )
}

function Choice({ text, onPress }: { text: string; onPress?: () => void }) {
  const chip = (
    <Row padX={10} padY={4} radius="field" ground="page" style={{ minHeight: 28, maxWidth: '100%' }}>
      <Text variant="note" weight="semiBold" style={{ flexShrink: 1 }}>
        {text}
      </Text>
    </Row>
  )
  return onPress ? (
    <Touch hitSlop={{ top: 8, bottom: 8 }} onPress={onPress} style={{ maxWidth: '100%' }}>
      {chip}
    </Touch>
  ) : (
    chip
  )
}
