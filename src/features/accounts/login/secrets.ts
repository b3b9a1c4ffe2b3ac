import { StackActions, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { LoginFields } from '@/core/types'
import type { RouteName } from '@/navigation/routes'

interface Secrets {
  signUp: { name: string; email: string; password: string }
  recovery: { email: string; user_id: string; otp: string }
  /** The fields of a login that still needs a zip code. */
  login: LoginFields
}

/**
 * Data that one account screen passes to the next. Passwords and codes are only kept in memory, because route parameters
 * can end up in the address bar, in saved state or in a log.
 */
export const secrets: Partial<Secrets> = {}

/** Reads a secret and deletes it when the screen closes. If there is none, the screen is replaced with `startOver`. */
export function useSecret<Name extends keyof Secrets>(name: Name, startOver?: RouteName) {
  const navigation = useNavigation()
  const [secret] = useState(secrets[name])

  useEffect(() => {
    if (!secret && startOver) navigation.dispatch(StackActions.replace(startOver))
  }, [navigation, secret, startOver])

  useEffect(() => () => void delete secrets[name], [name])

  return secret
}
