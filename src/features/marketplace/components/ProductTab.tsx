import { useIsFocused } from '@react-navigation/native'
import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { readProduct } from '@/features/product/readProduct'
import type { Product } from '@/features/product/types'
import { appVersion, getDeviceId } from '@/platform/device'
import { usePagedList } from '@/toolkit/lists/usePagedList'
import type { MixedRow } from '@/toolkit/rules/mixRows'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { buildProductQuery, type ProductFilter, type ProductKind, type ProductSource } from '../productQuery'
import { fetchProducts, fetchSearchProducts } from '../requests'
import { ProductGrid } from './ProductGrid'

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
export function ProductTab({ source, kind, filter, isCurrent, onRefresh, onScroll, ...grid }: Props) {
  const dispatch = useAppDispatch()
  const location = useAppSelector((state) => state.user.userCurrentLocation)
  const miles = useAppSelector((state) => state.locationList.milesRange)
  const ref = useRef<FlashListRef<MixedRow<Product>>>(null)
  const isShown = useIsFocused() && isCurrent
  const [wasShown, setWasShown] = useState(isShown)
  if (isShown && !wasShown) setWasShown(true)

  const fieldsOf = (page: number) => buildProductQuery(source, kind, page, filter, { location, miles })
  const query = wasShown ? JSON.stringify([source, fieldsOf(1)]) : null
  const list = usePagedList({
    query,
    load: async (page) =>
      source.type === 'search'
        ? dispatch(fetchSearchProducts({ ...fieldsOf(page), device_id: await getDeviceId() }))
        : dispatch(fetchProducts({ ...fieldsOf(page), app_version: appVersion })),
    read: readProduct,
    idOf: (row) => row.product_id,
    pageSize: 50,
    mode: 'marketplace',
  })

  const retry = useEffectEvent(() => {
    if (list.problem) list.reload()
  })
  useEffect(() => {
    if (isShown) retry()
  }, [isShown])

  useFocusedListener(ListenerNames.ProductListListenersType.SCROLL_TO_TOP_HOME, () => {
    const shown = isCurrent ? ref.current : null
    shown?.scrollToOffset({ offset: 0, animated: true })
    // Pressing the tab at the top of the list reloads it.
    if (shown && shown.getAbsoluteLastScrollOffset() <= grid.headerHeight) list.reload()
  })

  if (!wasShown) return null
  const refresh = () => {
    onRefresh()
    list.reload()
  }
  return (
    <Kept visible={isCurrent}>
      <ProductGrid
        key={query} // Scrolls to the top when the query changes.
        ref={ref}
        list={list}
        onRefresh={refresh}
        onScroll={(event) => isCurrent && onScroll(event)}
        {...grid}
      />
    </Kept>
  )
}
