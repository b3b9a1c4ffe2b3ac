import { createPublicKey, verify, type JsonWebKey } from 'node:crypto'
import { refuse } from '../../api/answers'
import type { IdentityKeys } from '../../http/identityKeys'

/** Who signs people in for us, by the `social_id` of the login. */
interface Provider {
  name: string
  issuers: string[]
  keysAddress: string
  /** The setting that names our app to the provider; several ids are separated by commas. */
  setting: string
}

const providers = new Map<string, Provider>(
  Object.entries({
    '2': {
      name: 'Google',
      issuers: ['https://accounts.google.com', 'accounts.google.com'],
      keysAddress: 'https://www.googleapis.com/oauth2/v3/certs',
      setting: 'GOOGLE_CLIENT_ID',
    },
    '3': {
      name: 'Apple',
      issuers: ['https://appleid.apple.com'],
      keysAddress: 'https://appleid.apple.com/auth/keys',
      setting: 'APPLE_CLIENT_ID',
    },
  }),
)

interface Claims {
  iss?: string
  aud?: string
  exp?: number
  sub?: string
  email?: string
  email_verified?: boolean | string
  given_name?: string
}

export interface Identity {
  provider: string
  /** The person's id with the provider; an address may change hands, this does not. */
  subject: string
  /** Only an address that the provider has confirmed. */
  email?: string
  first_name?: string
}

const decoded = (part: string) => JSON.parse(Buffer.from(part, 'base64url').toString('utf8'))

/** The claims of a token that one of the keys signed. */
function signedClaims(token: string, keys: JsonWebKey[]): Claims | undefined {
  const [head = '', body = '', signature = ''] = token.split('.')
  try {
    const { alg, kid } = decoded(head)
    const key = keys.find((candidate) => candidate.kid === kid)
    if (alg !== 'RS256' || !key) return undefined
    const publicKey = createPublicKey({ key, format: 'jwk' })
    const valid = verify('RSA-SHA256', Buffer.from(`${head}.${body}`), publicKey, Buffer.from(signature, 'base64url'))
    return valid ? decoded(body) : undefined
  } catch {
    return undefined
  }
}

/** Who an identity token speaks of; refuses one that the provider did not make for this app, or that has expired. */
export async function verifyIdentity(social_id: string, token: string, identityKeys: IdentityKeys): Promise<Identity> {
  const provider = providers.get(social_id)
  if (!provider) throw refuse('This way to sign in is not offered.')
  const { name, issuers, keysAddress, setting } = provider
  const clientIds = (process.env[setting] ?? '').split(/[\s,]+/).filter(Boolean)
  if (!clientIds.length) throw refuse(`${name} sign-in is not set up on this server.`)

  const keys = await identityKeys(keysAddress).catch(() => {
    throw refuse(`${name} can't be reached. Please try again later.`)
  })
  const claims = signedClaims(token, keys)
  const { iss = '', aud = '', exp = 0, sub, email, email_verified, given_name } = claims ?? {}
  if (!sub || !issuers.includes(iss) || !clientIds.includes(aud) || exp * 1000 < Date.now()) {
    throw refuse(`${name} did not confirm this sign-in. Please try again.`)
  }
  const confirmed = email_verified === true || email_verified === 'true'
  return { provider: name, subject: sub, email: confirmed ? email : undefined, first_name: given_name }
}
