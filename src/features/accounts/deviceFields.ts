import type { AppState } from '@/core/state'
import { deviceType, getDeviceId } from '@/platform/device'

/** How a login names the device to the server: pushes for the person go there from now on. */
export const deviceFields = async ({ user }: AppState) => ({
  device_token: user.fcmToken,
  device_type: deviceType === 'ios' ? '1' : '0',
  device_id: await getDeviceId(),
})

export const timeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone
