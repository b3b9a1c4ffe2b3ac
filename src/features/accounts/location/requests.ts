import { authApi, locationApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { ZipcodePlace } from '../types'

/** The town that a zip code belongs to. */
export const getCityAndState = post<ZipcodePlace>(locationApi.VERIFY_ZIPCODE)

/** Tells the server where somebody shops, or a device on which nobody is logged in. */
export const updateUserLocation = post(authApi.UPDATE_USERLOCATION)

/** The same as people read it: "Austin, TX". Null when it can't be told. */
export async function findTown(zipcode: string): Promise<string | null> {
  const { data } = await getCityAndState({ zipcode })
  return data && `${data.city_name}, ${data.state_name}`
}
