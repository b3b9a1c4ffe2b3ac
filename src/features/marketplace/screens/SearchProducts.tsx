import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { useSearch } from '@/toolkit/lists/useSearch'
import { AppMessages } from '@/toolkit/rules/messages'
import { ProductListHost } from '../list/ProductListHost'
import type { ProductKind } from '../list/productQuery'

const { searchProductsMessage, searchProductsMessage2, zeroProductsMessage } = AppMessages

const emptyText = (kind: ProductKind) =>
  kind === 'dropoff'
    ? `${searchProductsMessage}\n\n${zeroProductsMessage}`
    : `${searchProductsMessage}\n${searchProductsMessage2}`

/** The results of a search. Searching again replaces them. */
export default function SearchProducts({ route, navigation }: ScreenProps<'searchScreen'>) {
  const { params } = route
  const first = params?.keyword ?? ''
  const { keyword, round, box, begin, takeWords } = useSearch(first, params)
  useBack(() => navigation.navigate('homeScreen'))

  return (
    <ProductListHost
      source={{ type: 'search', keyword, round }}
      onFiltered={takeWords}
      emptyText={emptyText}
      header={{
        title: 'Search results',
        hasBack: true,
        // Nothing but blanks repeats the search that the screen was opened with.
        search: { ...box, onSubmit: (words) => begin(words || first) },
      }}
    />
  )
}
