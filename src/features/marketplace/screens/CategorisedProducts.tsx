import type { ScreenProps } from '@/navigation/routes'
import { AppMessages } from '@/toolkit/rules/messages'
import { ProductListHost } from '../components/ProductListHost'
import type { ProductKind } from '../productQuery'

const { noProductsFoundCategoryMessage, zeroProductsMessage } = AppMessages

const emptyText = (kind: ProductKind) =>
  kind === 'dropoff' ? `${noProductsFoundCategoryMessage}\n\n${zeroProductsMessage}` : noProductsFoundCategoryMessage

/** The products of one category. */
export default function CategorisedProducts({ route, navigation }: ScreenProps<'categorisedProducts'>) {
  const { category_id, name, filter } = route.params
  return (
    <ProductListHost
      source={{ type: 'category', category_id }}
      sort={filter}
      emptyText={emptyText}
      header={{
        onBack: () => navigation.navigate('homeScreen'),
        title: name,
        showTitle: true,
        search: { suggestions: true },
      }}
    />
  )
}
