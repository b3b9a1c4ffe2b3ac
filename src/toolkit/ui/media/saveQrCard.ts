import type { RefObject } from 'react'
import type { View } from 'react-native'
import type { CaptureOptions } from 'react-native-view-shot'
import { toast } from '@/core/signals/overlays'
import { savePicture } from '@/platform/savePicture'

/** Saves what a card with a QR code shows as a picture. Resolves with false if the user denies access to the gallery. */
export async function saveQrCard(
  card: RefObject<View | null>,
  name: string,
  options: Pick<CaptureOptions, 'format' | 'quality'>,
): Promise<boolean> {
  const { captureRef } = await import('react-native-view-shot')
  const isSaved = await savePicture(await captureRef(card, options), name || 'Vicinora')
  if (isSaved) toast('QR code saved to photo gallery.')
  return isSaved
}
