import { View } from 'react-native'
import type { Product } from '@/features/product/types'
import { List, type ListProps } from '@/toolkit/lists/List'
import { AppMessages } from '@/toolkit/rules/messages'
import { AppImages } from '@/toolkit/theme/images'
import { Row } from '@/toolkit/ui/layout/Box'
import { ProductTile, ProductTileSkeleton } from '../ProductTile'

interface Props extends Pick<ListProps<Product>, 'list' | 'topInset' | 'onScroll' | 'ref'> {
  /** Shown when the list is empty. */
  emptyText: string
}

/** Products in two columns, with ads and suggestions across both. */
export const ProductGrid = ({ emptyText, ...props }: Props) => (
  <List
    {...props}
    layout="grid"
    empty={{ picture: AppImages.noProducts, text: emptyText }}
    skeleton={<SkeletonTiles />}
    endText={AppMessages.allCaughtUpMessage}
  >
    {drawTile}
  </List>
)

const drawTile = (product: Product) => <ProductTile product={product} />

function SkeletonTiles() {
  return (
    <Row wrap padX={8} gap={6}>
      {Array.from({ length: 8 }, (_, index) => (
        <View key={index} style={{ flexBasis: '45%', flexGrow: 1 }}>
          <ProductTileSkeleton />
        </View>
      ))}
    </Row>
  )
}
