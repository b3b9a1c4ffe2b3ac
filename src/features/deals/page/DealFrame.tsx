import type { ReactNode } from 'react'
import { shareLink } from '@/toolkit/outside/openLinks'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { PictureSheet } from '@/toolkit/ui/media/PictureSheet'
import type { Deal } from '../types'
import { useSaveDeal } from '../useSaveDeal'

export const pictureHeight = 275

/** The page of a deal or of its purchase: the pictures with their buttons, and a white sheet with the rest. */
export function DealFrame({ deal, children }: { deal: Deal; children: ReactNode }) {
  const saveButton = useSaveDeal(deal)
  const buttons = (
    <>
      <RoundButton icon="bookmark" {...saveButton} />
      <RoundButton icon="share-3" label="Share" onPress={() => void shareLink(deal.share_link)} />
    </>
  )
  return (
    <PictureSheet media={deal.media} height={pictureHeight} buttons={buttons}>
      {children}
    </PictureSheet>
  )
}
