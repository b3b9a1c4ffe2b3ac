import { useState } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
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
  const [search, setSearch] = useState({ params, keyword: params?.keyword ?? '', round: 0 })
  const [typed, setTyped] = useState(search.keyword)

  /** An empty field repeats the search that the screen was opened with. */
  const searchFor = (text: string) => {
    const keyword = text || (params?.keyword ?? '')
    setSearch({ params, keyword, round: search.round + 1 })
    setTyped(keyword)
  }
  // A search from another screen returns to this one, perhaps with the very words that first opened it.
  if (search.params !== params) searchFor('')

  useBack(() => navigation.navigate('homeScreen'))

  return (
    <ProductListHost
      source={{ type: 'search', keyword: search.keyword, round: search.round }}
      emptyText={emptyText}
      header={{
        title: 'Search results',
        hasBack: true,
        search: { value: typed, onChange: setTyped, onSearch: searchFor },
      }}
    />
  )
}
