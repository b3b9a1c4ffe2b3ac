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
  const opened = route.params?.keyword ?? ''
  const [search, setSearch] = useState({ opened, keyword: opened, typed: opened })
  const [round, setRound] = useState(0)
  if (search.opened !== opened) setSearch({ opened, keyword: opened, typed: opened })

  /** An empty field repeats the search that the screen was opened with. */
  const searchFor = (text: string) => {
    setSearch({ opened, keyword: text || opened, typed: text || opened })
    setRound(round + 1)
  }

  useBack(() => navigation.navigate('homeScreen'))

  return (
    <ProductListHost
      source={{ type: 'search', keyword: search.keyword, round }}
      emptyText={emptyText}
      header={{
        title: 'Search results',
        hasBack: true,
        search: {
          value: search.typed,
          onChange: (typed) => setSearch({ ...search, typed }),
          onSearch: searchFor,
        },
      }}
    />
  )
}
