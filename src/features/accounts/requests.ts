import { authApi, locationApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'
import { readUser } from '@/core/session/readUser'
import { addressText } from '@/toolkit/rules/addressText'
import type { ZipcodePlace } from './types'

/** Sends a code to the new address of an existing account. */
export const editEmailOtp = post(authApi.SEND_NEW_EMAIL_OTP, {
  isAnonymous: true,
  repeats: false,
  defaultMessage: 'Some Error Occurred.',
})
export const editProfile = post(authApi.EDIT_PROFILE, { repeats: true, read: readUser })

/** Succeeds if the zip code exists. */
export const verifyZipcode = post(authApi.ZIPCODE_VERIFY)
/** What to say when it doesn't: the server's own words aren't meant for people. */
export const unknownZipcode = 'Enter valid zipcode.'

/** Finds the city and state of a zip code, and its tax, which goes by one of two names. */
export const getCityAndState = post(locationApi.VERIFY_ZIPCODE, {
  read: ({ state_tax = '', sales_tax = state_tax, ...town }): ZipcodePlace => textFields({ ...town, sales_tax }),
})

/** "Austin, TX". Empty for a record without a place. */
export const townOf = ({ city_name, state_name }: Pick<ZipcodePlace, 'city_name' | 'state_name'>) =>
  addressText([city_name, state_name])

/** The town of a zip code. Null if it is unknown. */
export async function findTown(zipcode: string): Promise<string | null> {
  const { ok, data } = await getCityAndState({ zipcode })
  return ok && data ? townOf(data) : null
}
