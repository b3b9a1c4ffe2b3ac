import { BusinessApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { shoppingZip } from '@/core/session/shoppingPlace'
import type { AppDispatch, AppState } from '@/core/store/state'
import { getDeviceId } from '@/platform/device'

const clickAnalytics = post(BusinessApi.ADD_ANALYTICS, { background: true, repeats: false })

/** Counts a click for the analytics: `type` names the place, `button` the button. */
export const sendClick = (type: string, button: string) => async (_: AppDispatch, getState: () => AppState) => {
  const zipcode = shoppingZip(getState())
  const device_id = await getDeviceId()
  await clickAnalytics({ view: 1, type, button_click: button, zipcode, device_id })
}
