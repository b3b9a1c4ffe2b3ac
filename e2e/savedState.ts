import { userReducer } from '@/core/session/userSlice'
import type { UserRecord } from '@/core/types'

const place = { zip: '07040', address: 'Maplewood, NJ', lat: 40.7312, long: -74.2735 }

/** The entry in the browser's storage after an earlier visit in which a place was chosen. */
export const savedState = (userData: UserRecord | null = null) => ({
  name: 'persist:root',
  value: JSON.stringify({
    user: { ...userReducer(undefined, { type: 'start' }), userCurrentLocation: place, zipcode: place.zip, userData },
  }),
})
