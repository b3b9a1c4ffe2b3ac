import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { editListing } from '../editListing'

/** Loads the listing that a route names, if it names one, and leaves if that can't be edited. True while it loads. */
export function useEditLoad(product_id: string | undefined) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const [isLoading, setLoading] = useState(product_id !== undefined)

  useEffect(() => {
    if (!product_id) return
    let isOpen = true
    void dispatch(editListing(product_id)).then((isLoaded) => {
      if (isLoaded) setLoading(false)
      else if (isOpen) navigation.goBack()
    })
    return () => void (isOpen = false)
  }, [dispatch, navigation, product_id])

  return isLoading
}
