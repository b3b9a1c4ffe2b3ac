import { useState } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { AppMessages } from '@/toolkit/messages'
import { ProductListHost } from '../components/ProductListHost'
import { StartPage } from '../components/StartPage'

/** What is for sale near the person. */
export default function Home({ route }: ScreenProps<'homeScreen'>) {
  const [searchText, setSearchText] = useState('')
  return (
    <>
      <ProductListHost
        source={{ type: 'home' }}
        sort={route.params?.filter}
        emptyText={() => AppMessages.zeroProductsMessage}
        header={{ searchText, onChangeText: setSearchText }}
      />
      <StartPage />
    </>
  )
}
