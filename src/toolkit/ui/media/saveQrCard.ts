import type { RefObject } from 'react'
import type { ViewInstance } from 'react-native'
import { toast } from '@/core/signals/overlays'
import { savePicture } from '@/platform/savePicture'

/** Saves what a card with a QR code shows as a picture. Resolves with false if the user denies access to the gallery. */
export async function saveQrCard(
  card: RefObject<ViewInstance | null>,
  name: string,
  format: 'jpg' | 'png',
  quality: number,
): Promise<boolean> {
  const { capture } = await import('@/platform/capture')
  const isSaved = await savePicture(await capture(card, format, quality), name || 'Vicinora')
  if (isSaved) toast('QR code saved to photo gallery.')
  return isSaved
}
