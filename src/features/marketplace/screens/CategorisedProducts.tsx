import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { AppMessages } from '@/toolkit/rules/messages'
import { ProductListHost } from '../list/ProductListHost'
import type { ProductKind } from '../list/productQuery'

const { noProductsFoundCategoryMessage, zeroProductsMessage } = AppMessages

const emptyText = (kind: ProductKind) =>
  kind === 'dropoff' ? `${noProductsFoundCategoryMessage}\n\n${zeroProductsMessage}` : noProductsFoundCategoryMessage

/** The products of one category. */
export default function CategorisedProducts({ route, navigation }: ScreenProps<'categorisedProducts'>) {
  const { category_id, name, filter } = route.params
  useBack(() => navigation.navigate('homeScreen'))

  return (
    <ProductListHost
      source={{ type: 'category', category_id }}
      sort={filter}
      emptyText={emptyText}
      header={{
        hasBack: true,
        title: name,
        showTitle: true,
        search: { suggestions: true },
      }}
    />
  )
}
