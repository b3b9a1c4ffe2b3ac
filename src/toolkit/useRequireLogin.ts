import { useNavigation } from '@react-navigation/native'
import { useUser } from '@/core/hooks'

/** Runs what only people with an account can do; guests get the login instead. */
export function useRequireLogin() {
  const user = useUser()
  const navigation = useNavigation()
  return (action: () => void) => (user ? action() : navigation.navigate('loginScreen'))
}
