import { useState } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { AppMessages } from '@/toolkit/rules/messages'
import { ProductListHost } from '../components/ProductListHost'
import type { ProductKind } from '../productQuery'

const { searchProductsMessage, searchProductsMessage2, zeroProductsMessage } = AppMessages

const emptyText = (kind: ProductKind) =>
  kind === 'dropoff'
    ? `${searchProductsMessage}\n\n${zeroProductsMessage}`
    : `${searchProductsMessage}\n${searchProductsMessage2}`

/** The results of a search. Searching again replaces them. */
export default function SearchProducts({ route, navigation }: ScreenProps<'searchScreen'>) {
  const opened = route.params?.keyword ?? ''
  const [search, setSearch] = useState({ opened, keyword: opened, typed: opened })
  if (search.opened !== opened) setSearch({ opened, keyword: opened, typed: opened })

  return (
    <ProductListHost
      source={{ type: 'search', keyword: search.keyword }}
      emptyText={emptyText}
      header={{
        title: 'Search results',
        onBack: () => navigation.navigate('homeScreen'),
        search: {
          value: search.typed,
          onChange: (typed) => setSearch({ ...search, typed }),
          // If the field is empty, this repeats the search that the screen was opened with.
          onSearch: (text) => setSearch({ opened, keyword: text || opened, typed: text || opened }),
        },
      }}
    />
  )
}
