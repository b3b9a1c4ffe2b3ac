import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { changeUser, setUserCurrentLocation, setUserZipcode } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import type { LocationRecord } from '@/core/types'
import { getDeviceId } from '@/platform/device'

const updateUserLocation = post(authApi.UPDATE_USERLOCATION)

/** Sets the place around which lists show results, and saves it on the server. */
export const shopAt =
  ({ zip, address }: Pick<LocationRecord, 'zip' | 'address'>): AppThunk =>
  async (dispatch, getState) => {
    dispatch(setUserCurrentLocation({ zip, address, lat: null, long: null }))
    dispatch(setUserZipcode(zip))
    const guest = getState().user.userData ? {} : { device_id: await getDeviceId(), unregistered: '1' as const }
    const { ok } = await updateUserLocation({ ...guest, zipcode: zip })
    // The feed goes by the person's own record.
    if (ok) dispatch(changeUser({ zipcode: zip }))
  }
