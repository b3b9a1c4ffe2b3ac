import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { refreshUser } from '@/core/session/refreshUser'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { setUserCurrentLocation } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import type { LocationRecord } from '@/core/types'
import { getDeviceId } from '@/platform/device'

const updateUserLocation = post(authApi.UPDATE_USERLOCATION, { repeats: true })

/** Tells the server where the person shops. Guests are known by their device. */
export const tellShoppingPlace = (): AppThunk => async (dispatch, getState) => {
  const zipcode = shoppingZip(getState())
  const isGuest = !getState().user.userData
  const guest = isGuest ? { device_id: await getDeviceId(), unregistered: '1' as const } : {}
  const { ok } = await updateUserLocation({ ...guest, zipcode })
  // Their record names the town as well.
  if (ok && !isGuest) void dispatch(refreshUser({ background: true }))
}

/** Sets the place around which the person is shown things. */
export const shopAt =
  ({ zip, address }: Pick<LocationRecord, 'zip' | 'address'>): AppThunk =>
  (dispatch) => {
    dispatch(setUserCurrentLocation({ zip, address, lat: null, long: null }))
    return dispatch(tellShoppingPlace())
  }
