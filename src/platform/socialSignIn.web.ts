import type { SocialAccount, SocialProvider } from './socialSignIn'

// The parts of the providers' scripts that are used here.
interface GoogleIdentity {
  initialize(options: { client_id: string; callback: (answer: { credential: string }) => void }): void
  renderButton(
    parent: HTMLElement,
    options: {
      type: 'standard'
      size: 'large'
      shape: 'pill'
      text: 'continue_with'
      logo_alignment: 'center'
      /** At most 400. */
      width: number
      click_listener: () => void
    },
  ): void
}

interface AppleIdentity {
  init(options: { clientId: string; scope: string; redirectURI: string; usePopup: boolean }): void
  signIn(): Promise<{
    authorization: { id_token: string }
    user?: { name?: { firstName?: string; lastName?: string } }
  }>
}

declare global {
  interface Window {
    google?: { accounts: { id: GoogleIdentity } }
    AppleID?: { auth: AppleIdentity }
  }
}

const googleClientId = process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID ?? ''
const appleClientId = process.env.EXPO_PUBLIC_APPLE_CLIENT_ID ?? ''

/** Loads a provider's script. */
const load = (source: string) =>
  new Promise<void>((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), { src: source, async: true })
    script.onload = () => resolve()
    script.onerror = () => reject(new Error(`${source} did not load`))
    document.head.append(script)
  })

/** The claims of an identity token. They are unverified: only the server checks the signature. */
function claimsOf(token: string): { email?: string; given_name?: string } {
  const body = (token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/')
  const bytes = Uint8Array.from(atob(body), (letter) => letter.charCodeAt(0))
  return JSON.parse(new TextDecoder().decode(bytes)) as ReturnType<typeof claimsOf>
}

/** Gets the account: whoever drew the button that was pressed last. Several screens can have one. */
let onGoogleAccount: (account: SocialAccount) => void

async function loadGoogle() {
  await load('https://accounts.google.com/gsi/client')
  window.google?.accounts.id.initialize({
    client_id: googleClientId,
    callback: ({ credential }) => {
      const { email, given_name } = claimsOf(credential)
      onGoogleAccount({ identityToken: credential, email, names: [given_name] })
    },
  })
}

export const google: SocialProvider = {
  name: 'Google',
  isSetUp: googleClientId !== '',
  // Google's other way, a prompt, stays hidden for hours from people who have closed it once.
  async drawButton(box, onAccount) {
    if (!window.google) await loadGoogle()
    window.google?.accounts.id.renderButton(box, {
      type: 'standard',
      size: 'large',
      shape: 'pill',
      text: 'continue_with',
      logo_alignment: 'center',
      width: Math.min(box.clientWidth, 400),
      click_listener: () => void (onGoogleAccount = onAccount),
    })
  },
}

export const apple: SocialProvider | null = {
  name: 'Apple',
  isSetUp: appleClientId !== '',
  async signIn() {
    if (!window.AppleID) {
      await load('https://appleid.cdn-apple.com/appleauth/static/jsapi/appleid/1/en_US/appleid.auth.js')
    }
    const options = { scope: 'name email', redirectURI: location.origin, usePopup: true }
    window.AppleID?.auth.init({ clientId: appleClientId, ...options })
    const answer = await window.AppleID?.auth.signIn()
    if (!answer) return null
    const { firstName, lastName } = answer.user?.name ?? {}
    return { identityToken: answer.authorization.id_token, names: [firstName, lastName] }
  },
}
