import { toast } from '@/core/signals/overlays'
import { location, type Coordinates, type LocationVerdict } from '@/platform/location'

/** Asks for permission to use the location; null when the request itself failed. */
export const locationRequest = (): Promise<LocationVerdict | null> => location.request().catch(() => null)

/** Where the phone is. A second, less exact attempt follows a failed one. */
export async function getCurrentLocation(): Promise<Coordinates | null> {
  try {
    if (!(await location.isAllowed())) return null
    return await location.find('exact').catch(() => {
      toast('Retrying to get position...')
      return location.find('rough')
    })
  } catch (error) {
    // Browsers may fail without a message. A phone's names the functions that have failed.
    const reason = error instanceof Error && !error.message.includes('→ Caused by:') && error.message
    toast(reason || 'Position unavailable')
    return null
  }
}
