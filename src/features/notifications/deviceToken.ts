import type { AppThunk } from '@/core/state'
import { underLoader } from '@/core/underLoader'
import { setFcmToken, setUnregiseteredUserCalled } from '@/core/userSlice'
import { getDeviceId } from '@/platform/device'
import { push } from '@/platform/push'
import { addUnregisteredUser, updateFcmToken } from './requests'

/** Tells the server where pushes reach this device, and whose it is: a person's, or nobody's yet. */
export const takeDeviceToken =
  (device_token: string): AppThunk =>
  async (dispatch, getState) => {
    const { userData, fcmToken, unregisteredCalled } = getState().user
    if (userData) {
      if (device_token === fcmToken) return
      const { ok } = await underLoader(updateFcmToken({ device_token }))
      // Still a new one at the next start, which then tells it.
      if (!ok) return
    }
    dispatch(setFcmToken(device_token))
    if (userData || unregisteredCalled) return
    const { ok } = await addUnregisteredUser({ device_id: await getDeviceId(), device_token })
    if (ok) dispatch(setUnregiseteredUserCalled())
  }

/** A device that gets no pushes is asked again at the next start. */
export const registerDevice = (): AppThunk => async (dispatch) => {
  const token = await push.getToken()
  if (token) await dispatch(takeDeviceToken(token))
}
