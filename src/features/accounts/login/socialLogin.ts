import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import type { SocialAccount, SocialProvider } from '@/platform/socialSignIn'
import { mayBeNamed } from '../rules'
import { deviceFields, timeZone } from './deviceFields'
import { logInWith } from './logIn'

/** The server's ids of the providers. */
const socialIds = { Google: '2', Apple: '3' }

/** Lets the person choose a Google or Apple account, and logs in with it. */
export const socialLogin =
  (provider: SocialProvider): AppThunk =>
  async (dispatch) => {
    if (!provider.isSetUp) return toast(`${provider.name} sign-in is not set up in this version of the app.`)

    // The provider's dialog was closed or couldn't be opened.
    const account = await provider.signIn?.().catch(() => null)
    if (account) await dispatch(logInAs(provider, account))
  }

/** Logs in with the account that somebody has chosen. */
export const logInAs =
  (provider: SocialProvider, account: SocialAccount): AppThunk =>
  async (dispatch, getState) => {
    const { identityToken, email = '', names } = account
    const firstName = names.filter(Boolean).join(' ')
    if (!mayBeNamed(firstName, email)) {
      return toast(
        'Vicinora is not allowed in name. Please login with another account or change your name in your social account',
        { duration: 3000 },
      )
    }

    const { device_id, ...device } = await deviceFields(getState())
    const person = { identity: email, first_name: firstName, password: '' }
    const proof = { login_type: '1', social_id: socialIds[provider.name], social_token: identityToken } as const
    const fields = { ...person, ...device, ...proof, timezone: timeZone(), device_id }
    await underLoader(dispatch(logInWith(fields)))
  }
