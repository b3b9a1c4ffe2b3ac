import { useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { ListenerNames } from '@/core/signals/channels'
import { useAppSelector } from '@/core/store/hooks'
import { useFirstConversations } from '@/features/chat/useFirstConversations'
import type { ListRef } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { ProductGrid } from './ProductGrid'
import { productList } from './productList'
import { noFilter, type ProductFilter, type ProductKind, type ProductSource } from './productQuery'

interface Props {
  source: ProductSource
  kind: ProductKind
  filter: ProductFilter
  isCurrent: boolean
  emptyText: string
  headerHeight: number
  /** Called when the user pulls down to reload. */
  onRefresh: () => void
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
}

/** One list of a product screen. Keeps its rows and scroll position while another list is shown. */
export function ProductTab({ isCurrent, ...props }: Props) {
  const isShown = useIsShown() && isCurrent
  const [wasShown, setWasShown] = useState(isShown)
  if (isShown && !wasShown) setWasShown(true)
  return <Kept visible={isCurrent}>{wasShown && <Products {...props} />}</Kept>
}

function Products({ source, kind, filter, emptyText, headerHeight, onRefresh, onScroll }: Omit<Props, 'isCurrent'>) {
  const zipcode = useAppSelector(shoppingZip)
  const miles = useAppSelector((state) => state.locationList.milesRange)
  const isShown = useIsShown()
  const ref = useRef<ListRef>(null)

  const listOf = (chosen: ProductFilter) => productList(source, kind, chosen, { zipcode, miles })
  const { key } = listOf(filter)
  const list = useList(listOf(filter))
  useFirstConversations(list.state !== 'loading')

  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => {
    const shown = isShown ? ref.current : null
    // Pressing the tab at the top of the list reloads it.
    if (shown && shown.getAbsoluteLastScrollOffset() <= headerHeight) list.reload()
    shown?.scrollToTop()
  })

  // A pull clears the filter. If there was one, that is another list, which loads by itself.
  const reload = () => {
    onRefresh()
    if (key === listOf(noFilter).key) list.reload()
  }
  return (
    <ProductGrid
      key={key} // Another list starts at the top.
      ref={ref}
      list={{ ...list, reload }}
      emptyText={emptyText}
      topInset={headerHeight}
      onScroll={(event) => isShown && onScroll(event)}
    />
  )
}
