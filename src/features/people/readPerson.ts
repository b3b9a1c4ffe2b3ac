import { textFields } from '@/core/api/textFields'
import { isPremium } from '@/core/session/rules'
import type { Person, PublicUser } from './types'

/** Whom any record of the server's names, as a plain person. The user's own record will do as well. */
export function readPerson(sent: Partial<PublicUser>): Person {
  const texts = textFields(sent)
  const { user_id = '', first_name = '', profile = '', verified, verified_provela } = texts
  return {
    user_id,
    first_name,
    profile,
    isVerified: verified === '1' || verified_provela === '1',
    isPremium: isPremium(texts),
  }
}
