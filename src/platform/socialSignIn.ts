import { GoogleSignin } from '@react-native-google-signin/google-signin'
import * as Apple from 'expo-apple-authentication'
import { Platform } from 'react-native'
import { phoneWindow } from './windows'

export interface SocialAccount {
  /** The provider's signed token, which the server verifies. */
  identityToken: string
  email?: string
  /** As far as the provider tells them. */
  names: (string | null | undefined)[]
}

export interface SocialProvider {
  name: 'Google' | 'Apple'
  /** The build contains the client ids that the provider requires. */
  isSetUp: boolean
  /** Lets the user choose an account. Resolves with null if they cancel. */
  signIn?: () => Promise<SocialAccount | null>
  /** In its place, where only the provider's own button opens its window: draws that one. Rejects if it can't be loaded. */
  drawButton?: (box: HTMLElement, onAccount: (account: SocialAccount) => void) => Promise<void>
}

const webClientId = process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID
const iosClientId = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID

/** Makes the next sign-in ask for an account again. */
async function forgetGoogleAccount() {
  // That needs a connection. Without the next line, whoever signs in next on this phone would get the same account.
  await GoogleSignin.revokeAccess().catch(() => undefined)
  await GoogleSignin.signOut()
}

export const google: SocialProvider = {
  name: 'Google',
  isSetUp: !!webClientId && (Platform.OS !== 'ios' || !!iosClientId),
  async signIn() {
    GoogleSignin.configure({ webClientId, iosClientId })
    await GoogleSignin.hasPlayServices()
    const data = (await phoneWindow(() => GoogleSignin.signIn()))?.data
    forgetGoogleAccount().catch(() => undefined)
    if (!data?.idToken) return null
    return { identityToken: data.idToken, email: data.user.email, names: [data.user.givenName] }
  },
}

const { AppleAuthenticationCredentialState: CredentialState, AppleAuthenticationScope: Scope } = Apple

/** Null on phones that don't support it. */
export const apple: SocialProvider | null =
  Platform.OS === 'ios'
    ? {
        name: 'Apple',
        isSetUp: true,
        async signIn() {
          const ask = () => Apple.signInAsync({ requestedScopes: [Scope.EMAIL, Scope.FULL_NAME] })
          const credential = await phoneWindow(ask)
          if (!credential) return null
          const { user, identityToken, fullName } = credential
          const state = await Apple.getCredentialStateAsync(user)
          if (state !== CredentialState.AUTHORIZED || !identityToken) return null
          return { identityToken, names: [fullName?.givenName, fullName?.familyName] }
        },
      }
    : null
