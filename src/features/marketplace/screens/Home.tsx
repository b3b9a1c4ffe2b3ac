import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { needsPlace } from '@/features/accounts/useLocationGate'
import { useWishlist } from '@/features/product/wishlist'
import type { ScreenProps } from '@/navigation/routes'
import { loadScreen } from '@/navigation/screens'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { whenIdle } from '@/platform/whenIdle'
import { preloadList } from '@/toolkit/lists/useList'
import { AppMessages } from '@/toolkit/rules/messages'
import { fetchCategories } from '../categoryListSlice'
import { productList } from '../list/productList'
import { ProductListHost } from '../list/ProductListHost'
import { noFilter } from '../list/productQuery'
import { StartPage } from '../startPage/StartPage'

const source = { type: 'home' } as const

/** When the app starts here, the products are on their way while the screen is being drawn. */
export const preload: AppThunk = (dispatch, getState) => {
  const state = getState()
  if (needsPlace(state)) return loadScreen('getCurrentLocation')
  const place = { zipcode: shoppingZip(state), miles: state.locationList.milesRange }
  return dispatch(preloadList(productList(source, 'all', noFilter, place)))
}

/** The products for sale near the user. */
export default function Home({ route }: ScreenProps<'homeScreen'>) {
  const [searchText, setSearchText] = useState('')
  const dispatch = useAppDispatch()
  // Loaded in advance for the category screen.
  useEffect(() => whenIdle(() => void dispatch(fetchCategories())), [dispatch])
  useWishlist()
  useScreenAhead('productDetail')
  useFocusEffect(useCallback(() => setSearchText(''), []))

  return (
    <>
      <ProductListHost
        source={source}
        sort={route.params?.filter}
        emptyText={() => AppMessages.zeroProductsMessage}
        header={{ title: 'Marketplace', search: { value: searchText, onChange: setSearchText } }}
      />
      <StartPage />
    </>
  )
}
