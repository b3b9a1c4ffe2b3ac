import { useNavigation } from '@react-navigation/native'
import { useUser } from '@/core/store/hooks'

/** Returns a function that runs an action for logged-in people, and opens the login for guests, with these parameters. */
export function useRequireLogin(params?: ReactNavigation.RootParamList['loginScreen']) {
  const user = useUser()
  const navigation = useNavigation()
  return (action: () => void) => (user ? action() : navigation.navigate('loginScreen', params))
}
