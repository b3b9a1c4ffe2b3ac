import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppNavigation } from '@/navigation/routes'
import { apple, google, type SocialProvider } from '@/platform/socialSignIn'
import type { AfterLogin } from './logIn'
import { socialLogin } from './socialLogin'

/** Logs in with a Google or Apple account. `withApple` is null on phones that don't support it. */
export function useSocialLogin(after?: AfterLogin) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<AppNavigation>()
  const by = (provider: SocialProvider) => () => void dispatch(socialLogin(provider, navigation, after))
  return { withGoogle: by(google), withApple: apple && by(apple) }
}
