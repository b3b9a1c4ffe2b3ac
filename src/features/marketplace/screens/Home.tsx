import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { useAppDispatch } from '@/core/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { AppMessages } from '@/toolkit/messages'
import { fetchCategories } from '../categoryListSlice'
import { ProductListHost } from '../components/ProductListHost'
import { StartPage } from '../components/StartPage'

/** What is for sale near the person. */
export default function Home({ route }: ScreenProps<'homeScreen'>) {
  const [searchText, setSearchText] = useState('')
  const dispatch = useAppDispatch()
  useEffect(() => {
    // The category page then opens filled.
    void dispatch(fetchCategories({ without_access_token: '0' }))
  }, [dispatch])
  useFocusEffect(useCallback(() => setSearchText(''), []))

  return (
    <>
      <ProductListHost
        source={{ type: 'home' }}
        sort={route.params?.filter}
        emptyText={() => AppMessages.zeroProductsMessage}
        header={{ search: { value: searchText, onChange: setSearchText } }}
      />
      <StartPage />
    </>
  )
}
