import type { ReactNode } from 'react'
import { List, type ListProps } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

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
    skeleton={<DealSkeletons />}
  />
)

const DealSkeletons = () => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {Array.from({ length: 4 }, (_, place) => (
      <Row key={place} align="stretch" ground="surface" radius="card" style={{ height: 196 }}>
        <Skeleton width="38%" height={196} radius={10} />
        <Column fill gap={10} pad={12}>
          <Skeleton width="80%" height={16} />
          <Skeleton height={12} />
          <Skeleton width="60%" height={12} />
          <Skeleton width="50%" height={20} />
        </Column>
      </Row>
    ))}
  </Column>
)
