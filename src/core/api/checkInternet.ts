import { network } from '@/platform/network'
import { toast, type ToastOptions } from '../signals/overlays'

export const offlineToast: ToastOptions = { text: 'Network error.', type: 'danger' }

/** Whether the phone is online. Shows a message if it isn't. Requests check this themselves. */
export async function checkInternet(): Promise<boolean> {
  const isOnline = await network.isOnline()
  if (!isOnline) toast(offlineToast)
  return isOnline
}
