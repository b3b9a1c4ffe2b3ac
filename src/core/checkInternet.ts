import { network } from '@/platform/network'
import { toast } from './overlays'

/** Whether the phone is online; when it isn't, the person is told. */
export async function checkInternet(): Promise<boolean> {
  const isOnline = await network.isOnline()
  if (!isOnline) toast('Network error.', { type: 'danger', duration: 3000 })
  return isOnline
}
