import { useWindowDimensions } from 'react-native'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'
import { ProductThumb } from './ProductThumb'
import type { ProductDetails } from './types'

interface Props {
  product: Pick<ProductDetails, 'media' | 'name' | 'description'>
  price?: string
}

/** Says in a form of its own which product that is about. */
export function ProductIntro({ product: { media, name, description }, price }: Props) {
  const { width } = useWindowDimensions()
  return (
    <Row gap={12} align="start">
      <ProductThumb media={media} size={Math.min(width / 3.5, 140)} />
      <Column fill gap={4}>
        <Text weight="bold" lines={2}>
          {name}
        </Text>
        {price !== undefined && <Price amount={price} />}
        <Text variant="note" color="secondary" lines={4}>
          {description}
        </Text>
      </Column>
    </Row>
  )
}
