import type { ReactNode } from 'react'
import { ProductThumb } from '@/features/product/ProductThumb'
import type { Product } from '@/features/product/types'
import { RootNavigation } from '@/navigation/RootNavigation'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  product: Product
  price: string
  picture: { size: number; height?: number }
  /** Stands below the price. */
  children?: ReactNode
  right?: ReactNode
}

/** What is being bought, with a way to its page. */
export const ProductStrip = ({ product: { product_id, name, media }, price, picture, children, right }: Props) => (
  <Row gap={16}>
    {/* Pushed, since returning to the page below would end the purchase. */}
    <Touch label="View product" onPress={() => RootNavigation.push('productDetail', { product_id })}>
      <ProductThumb media={media} {...picture} />
    </Touch>
    <Column fill gap={2}>
      <Text variant="heading" weight="semiBold" lines={2}>
        {name.replace(/[\r\n]/g, '')}
      </Text>
      <Price amount={price} />
      {children}
    </Column>
    {right}
  </Row>
)
