import type { AppState } from '@/core/store/state'
import { deviceType, getDeviceId } from '@/platform/device'

/** Registers the device with a login, so that it receives the user's push messages. */
export const deviceFields = async ({ user }: AppState) => ({
  device_token: user.fcmToken,
  device_type: deviceType === 'ios' ? '1' : '0',
  device_id: await getDeviceId(),
})

export const timeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone
