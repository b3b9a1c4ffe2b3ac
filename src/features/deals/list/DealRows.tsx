import type { ReactNode } from 'react'
import { List, type ListProps } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { ItemCardSkeletons } from '@/features/content/ItemCardSkeletons'

interface Props<Row extends object> extends Pick<ListProps<Row>, 'list' | 'topInset' | 'onScroll' | 'ref'> {
  children: (row: Row) => ReactNode
  emptyText?: string
}

const noResults = 'No results found. Try expanding your filters or check back later for more deals.'

/** A list of deal cards, with ads and suggestions between them. */
export const DealRows = <Row extends object>({ emptyText = noResults, ...props }: Props<Row>) => (
  <List
    {...props}
    layout="cards"
    empty={{ picture: AppImages.noDeals, text: emptyText }}
    skeleton={<ItemCardSkeletons />}
  />
)
