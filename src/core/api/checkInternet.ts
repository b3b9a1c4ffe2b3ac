import { network } from '@/platform/network'
import { toast } from '../signals/overlays'

export const sayOffline = () => toast('Network error.', { type: 'danger', duration: 3000 })

/** Whether the phone is online. Shows a message if it isn't. */
export async function checkInternet(): Promise<boolean> {
  const isOnline = await network.isOnline()
  if (!isOnline) sayOffline()
  return isOnline
}
