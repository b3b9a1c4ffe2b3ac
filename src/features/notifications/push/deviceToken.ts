import { untilAnswered } from '@/core/api/whenConnected'
import { setFcmToken, setUnregisteredUserCalled } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import { getDeviceId } from '@/platform/device'
import { push } from '@/platform/push'
import { addUnregisteredUser, updateFcmToken } from '../requests'

/** Registers the device as nobody's. Gives whether that is settled. */
const registerGuest =
  (device_token: string): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const { userData, fcmToken, unregisteredCalled } = getState().user
    if (userData || unregisteredCalled || device_token !== fcmToken) return true
    const { ok, failure } = await addUnregisteredUser({ device_id: await getDeviceId(), device_token })
    if (ok) dispatch(setUnregisteredUserCalled())
    if (getState().user.userData) {
      // That may have taken the device from whoever has logged in meanwhile.
      dispatch(setFcmToken(null))
      await dispatch(register(device_token))
    }
    return !failure
  }

const register =
  (device_token: string): AppThunk =>
  async (dispatch, getState) => {
    const { userData, fcmToken } = getState().user
    if (userData) {
      if (device_token === fcmToken) return
      // Without the loader: nobody has asked for this, and it would swallow whatever they press at that moment.
      const { ok } = await updateFcmToken({ device_token })
      // The token isn't saved, so it is sent again when the app next starts.
      if (!ok) return
    }
    dispatch(setFcmToken(device_token))
    const ask = () => dispatch(registerGuest(device_token))
    // Until then, the messages of whoever has logged out here may go on coming.
    if (!(await ask())) untilAnswered(ask)
  }

const underway = new Set<string>()

/** Registers the device's push token with the server, for the current user or as a device without an account. */
export const takeDeviceToken =
  (device_token: string): AppThunk =>
  async (dispatch, getState) => {
    const registration = `${getState().user.userData?.user_id} ${device_token}`
    // Android gives a token and, at the same moment, tells of it as a new one.
    if (underway.has(registration)) return
    underway.add(registration)
    await dispatch(register(device_token))
    underway.delete(registration)
  }

/** Asks for permission to receive pushes, and registers the device if it is granted. */
export const registerDevice = (): AppThunk => async (dispatch) => {
  const token = await push.getToken()
  if (token) await dispatch(takeDeviceToken(token))
}
