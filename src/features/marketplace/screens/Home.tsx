import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { AppMessages } from '@/toolkit/rules/messages'
import { fetchCategories } from '../categoryListSlice'
import { ProductListHost } from '../list/ProductListHost'
import { StartPage } from '../startPage/StartPage'

/** The products for sale near the user. */
export default function Home({ route }: ScreenProps<'homeScreen'>) {
  const [searchText, setSearchText] = useState('')
  const dispatch = useAppDispatch()
  useEffect(() => {
    // Loaded in advance for the category screen.
    void dispatch(fetchCategories({ without_access_token: '0' }))
  }, [dispatch])
  useFocusEffect(useCallback(() => setSearchText(''), []))

  return (
    <>
      <ProductListHost
        source={{ type: 'home' }}
        sort={route.params?.filter}
        emptyText={() => AppMessages.zeroProductsMessage}
        header={{ title: 'Marketplace', search: { value: searchText, onChange: setSearchText } }}
      />
      <StartPage />
    </>
  )
}
