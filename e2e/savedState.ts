import { userReducer } from '@/core/session/userSlice'
import type { UserRecord } from '@/core/types'

const place = { zip: '07040', address: 'Maplewood, NJ', lat: 40.7312, long: -74.2735 }

/** What the browser stores after an earlier visit in which a place was chosen. Phones keep the token in a safe. */
export function savedState(userData: UserRecord | null = null) {
  const user = {
    ...userReducer(undefined, { type: 'start' }),
    userCurrentLocation: place,
    userData,
  }
  const saved = [{ name: 'persist:root', value: JSON.stringify({ user }) }]
  return userData ? [...saved, { name: 'keychain:access_token', value: userData.access_token }] : saved
}
