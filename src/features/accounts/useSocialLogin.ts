import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/hooks'
import type { AppNavigation } from '@/navigation/routes'
import { apple, google, type SocialProvider } from '@/platform/socialSignIn'
import type { AfterLogin } from './logIn'
import { socialLogin } from './socialLogin'

/** The ways to log in with an account from elsewhere; `withApple` is null where Apple offers none. */
export function useSocialLogin(after?: AfterLogin) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<AppNavigation>()
  const by = (provider: SocialProvider) => () => void dispatch(socialLogin(provider, navigation, after))
  return { withGoogle: by(google), withApple: apple && by(apple) }
}
