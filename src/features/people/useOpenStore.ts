import { StackActions, useNavigation } from '@react-navigation/native'
import { useUser } from '@/core/store/hooks'

/** Returns a function that opens a person's store page above this one. A guest gets there through the login. */
export function useOpenStore() {
  const user = useUser()
  const navigation = useNavigation()
  return (sellerId: string) => {
    if (user) navigation.dispatch(StackActions.push('SellerProductsList', { sellerId }))
    else navigation.navigate('loginScreen', { goto: 'SellerProductsList', gotoParams: { sellerId } })
  }
}
