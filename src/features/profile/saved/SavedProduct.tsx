import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { openProduct } from '@/features/product/openProduct'
import { ProductThumb } from '@/features/product/ProductThumb'
import { isSoldOut } from '@/features/product/rules/stock'
import { shownPrice } from '@/features/product/rules/variants'
import { ShareAndLike } from '@/features/product/ShareAndLike'
import type { Product } from '@/features/product/types'
import { statusColors } from '@/toolkit/rules/statusRow'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'

/** A saved product, with the heart that takes it off the list. */
export function SavedProduct({ product }: { product: Product }) {
  const { product_id, name, media } = product
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const price = shownPrice(product)
  const hasGone = isSoldOut(product)
  return (
    <Row gap={12} padX={edge} padY={8}>
      <Column fill>
        <Touch
          label={`${name}, $${price}${hasGone ? ', sold out' : ''}`}
          onPress={() => dispatch(openProduct(product_id, navigation))}
        >
          <Row gap={12}>
            <ProductThumb media={media} />
            <Column fill gap={2}>
              <Text variant="title" lines={2}>
                {name}
              </Text>
              <Price amount={price} variant="title" />
              {hasGone && <StatusBadge label="Sold Out" color={statusColors.gone} />}
            </Column>
          </Row>
        </Touch>
      </Column>
      <ShareAndLike hideShare productId={product_id} about={name} color="action" />
    </Row>
  )
}
