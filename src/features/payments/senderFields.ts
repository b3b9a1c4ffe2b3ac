import { configVicinora } from '@/core/config'
import type { UserState } from '@/core/session/userSlice'
import { deviceType, getDeviceId } from '@/platform/device'
import type { SenderFields } from './types'

/** From where and from which device an order, offer or booking is sent. What isn't known is empty. */
export async function senderFields(user: UserState): Promise<SenderFields> {
  const place = user.userCurrentLocation
  const [latitude, longitude] = place?.lat ? [place.lat, place.long] : [user.approxLatitude, user.approxLongitude]
  return {
    latitude: String(latitude ?? ''),
    longitude: String(longitude ?? ''),
    device_os: deviceType,
    device_ip_address: user.ip_address ?? '',
    device_uniqueid: await getDeviceId(),
    phase: configVicinora.phase,
  }
}
