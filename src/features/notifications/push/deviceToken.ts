import { whenConnected } from '@/core/api/whenConnected'
import { setFcmToken, setUnregisteredUserCalled } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import { getDeviceId } from '@/platform/device'
import { push } from '@/platform/push'
import { addUnregisteredUser, updateFcmToken } from '../requests'

const register =
  (device_token: string, retries: number): AppThunk =>
  async (dispatch, getState) => {
    const { userData, fcmToken, unregisteredCalled } = getState().user
    if (userData) {
      if (device_token === fcmToken) return
      // Without the loader: nobody has asked for this, and it would swallow whatever they press at that moment.
      const { ok } = await updateFcmToken({ device_token })
      // The token isn't saved, so it is sent again when the app next starts.
      if (!ok) return
    }
    dispatch(setFcmToken(device_token))
    if (userData || unregisteredCalled) return
    const { ok } = await addUnregisteredUser({ device_id: await getDeviceId(), device_token })
    if (getState().user.userData) {
      // That may have taken the device from whoever has logged in meanwhile.
      dispatch(setFcmToken(null))
      await dispatch(register(device_token, retries))
    } else if (ok) dispatch(setUnregisteredUserCalled())
    // Until then, the messages of whoever has logged out here may go on coming.
    else whenConnected(() => void dispatch(registerDevice(retries + 1)), retries)
  }

const underway = new Set<string>()

/** Registers the device's push token with the server, for the current user or as a device without an account. */
export const takeDeviceToken =
  (device_token: string, retries = 0): AppThunk =>
  async (dispatch, getState) => {
    const registration = `${getState().user.userData?.user_id} ${device_token}`
    // Android gives a token and, at the same moment, tells of it as a new one.
    if (underway.has(registration)) return
    underway.add(registration)
    await dispatch(register(device_token, retries))
    underway.delete(registration)
  }

/** Asks for permission to receive pushes, and registers the device if it is granted. */
export const registerDevice =
  (retries = 0): AppThunk =>
  async (dispatch) => {
    const token = await push.getToken()
    if (token) await dispatch(takeDeviceToken(token, retries))
  }
