import { StackActions, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { Fields } from '@/core/fields'
import type { RouteName } from '@/navigation/routes'

interface Secrets {
  signUp: { name: string; email: string; password: string }
  recovery: { email: string; user_id: string; otp: string }
  /** The fields of a login that only lacks a zip code. */
  login: Fields
}

/**
 * What one account screen leaves for the next. Passwords and codes stay in memory: what a route carries may show up in
 * the address bar, in a saved state or in a log.
 */
export const secrets: Partial<Secrets> = {}

/** What the screen before has left, forgotten when this one closes. Without it, people may start over elsewhere. */
export function useSecret<Name extends keyof Secrets>(name: Name, startOver?: RouteName) {
  const navigation = useNavigation()
  const [secret] = useState(secrets[name])

  useEffect(() => {
    if (!secret && startOver) navigation.dispatch(StackActions.replace(startOver))
  }, [navigation, secret, startOver])

  useEffect(() => () => void delete secrets[name], [name])

  return secret
}
