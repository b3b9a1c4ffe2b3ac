import { apiCall } from '@/core/api/apiCall'
import { BusinessApi } from '@/core/api/endpoints'
import type { AppDispatch, AppState } from '@/core/store/state'
import { getDeviceId } from '@/platform/device'

const clickAnalytics = apiCall('ADD_ANALYTICS', BusinessApi.ADD_ANALYTICS)

/** Counts a click for the analytics: `type` names the place, `button` the button. */
export const sendClick = (type: string, button: string) => async (dispatch: AppDispatch, getState: () => AppState) => {
  const { userCurrentLocation, userData } = getState().user
  const zipcode = userCurrentLocation?.zip || userData?.zipcode || ''
  const device_id = await getDeviceId()
  await dispatch(clickAnalytics({ view: 1, type, button_click: button, zipcode, device_id }))
}
