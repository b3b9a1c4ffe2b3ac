import { authApi, locationApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** Finds the city and state of a zip code. */
export const getCityAndState = post(locationApi.VERIFY_ZIPCODE)

/** Saves the place around which the user, or a device without one, shops. */
export const updateUserLocation = post(authApi.UPDATE_USERLOCATION)

/** The town of a zip code, as "Austin, TX". Null if it is unknown. */
export async function findTown(zipcode: string): Promise<string | null> {
  const { ok, data } = await getCityAndState({ zipcode })
  return ok && data ? `${data.city_name}, ${data.state_name}` : null
}
