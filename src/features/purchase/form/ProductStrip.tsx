import { openConversation } from '@/features/chat/openConversation'
import { ProductThumb } from '@/features/product/ProductThumb'
import type { Product } from '@/features/product/types'
import { RootNavigation } from '@/navigation/RootNavigation'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  product: Product
  price: string
  buyerId: string
}

/** What is being bought, with a way to its page and to its seller. */
export function ProductStrip({ product: { product_id, user_id, name, media }, price, buyerId }: Props) {
  return (
    <Row gap={12}>
      {/* Pushed, since returning to the page below would end the purchase. */}
      <Touch label="View product" onPress={() => RootNavigation.push('productDetail', { product_id })}>
        <ProductThumb media={media} size={60} height={75} />
      </Touch>
      <Column fill gap={4}>
        <Text variant="heading" weight="semiBold" lines={2}>
          {name.replace(/[\r\n]/g, '')}
        </Text>
        <Price amount={price} />
      </Column>
      <IconButton
        icon="message-circle"
        size={24}
        label="Chat with the seller"
        onPress={() => openConversation({ productId: product_id, sellerId: user_id, buyerId })}
      />
    </Row>
  )
}
