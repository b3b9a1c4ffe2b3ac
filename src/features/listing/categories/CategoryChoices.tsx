import { Placeholder } from '@/toolkit/screens/Placeholder'
import type { Request } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { CategoryList, type Category } from '@/toolkit/ui/choices/CategoryList'
import { CategorySkeletons } from '@/toolkit/ui/choices/CategorySkeletons'
import { Heading } from '@/toolkit/ui/text/Heading'

interface Props<Item> {
  heading: string
  request: Request<Item[]>
  onPick: (item: Item) => void
  hasSearch?: boolean
}

/** The body of the three screens on which a listing's category is chosen. */
export function CategoryChoices<Item extends Category>({ heading, request, onPick, hasSearch = false }: Props<Item>) {
  return (
    <>
      <Heading style={{ paddingHorizontal: edge, paddingTop: 16, paddingBottom: 4 }}>{heading}</Heading>
      {request.data ? (
        <CategoryList items={request.data} onPick={onPick} showFees hasPictures={false} hasSearch={hasSearch} />
      ) : (
        <Placeholder request={request} skeleton={<CategorySkeletons hasPictures={false} hasSearch={hasSearch} />} />
      )}
    </>
  )
}
