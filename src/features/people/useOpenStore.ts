import { StackActions, useNavigation } from '@react-navigation/native'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { openPreloaded } from '@/toolkit/screens/openPreloaded'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { sellerProfiles } from './sellerProfiles'

/**
 * Returns a function that opens a person's store page above this one. A guest gets there through the login.
 * `isPublicProfile` shows the user their own as visitors see it.
 */
export function useOpenStore() {
  const user = useUser()
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  return (sellerId: string, isPublicProfile?: boolean) => {
    if (!user) return navigation.navigate('loginScreen', { goto: 'SellerProductsList', gotoParams: { sellerId } })
    const open = () => navigation.dispatch(StackActions.push('SellerProductsList', { sellerId, isPublicProfile }))
    dispatch(openPreloaded(preloadDetail(sellerProfiles, sellerId), open))
  }
}
