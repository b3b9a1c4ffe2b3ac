import type { Product } from '@/features/product/types'
import { List, type ListProps } from '@/toolkit/lists/List'
import { AppMessages } from '@/toolkit/rules/messages'
import { AppImages } from '@/toolkit/theme/images'
import { ProductTile, ProductTileSkeletons } from '../ProductTile'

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
    skeleton={<ProductTileSkeletons />}
    endText={AppMessages.allCaughtUpMessage}
  >
    {drawTile}
  </List>
)

const drawTile = (product: Product) => <ProductTile product={product} />
