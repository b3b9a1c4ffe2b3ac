import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppNavigation } from '@/navigation/routes'
import type { SocialAccount, SocialProvider } from '@/platform/socialSignIn'
import type { AfterLogin } from './logIn'
import { logInAs, socialLogin } from './socialLogin'

/** Logs in with a Google or Apple account: one that the person still has to choose, or the chosen one. */
export function useSocialLogin(provider: SocialProvider, after?: AfterLogin) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<AppNavigation>()
  return {
    ask: () => void dispatch(socialLogin(provider, navigation, after)),
    logInAs: (account: SocialAccount) => void dispatch(logInAs(provider, account, navigation, after)),
  }
}
