import type { ReactNode } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { shareLink } from '@/toolkit/outside/openLinks'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { PictureSheet } from '@/toolkit/ui/media/PictureSheet'
import { dealDetails } from '../dealDetails'
import type { Deal } from '../types'
import { useSaveDeal } from '../useSaveDeal'

export const pictureHeight = 275

/** The page of a deal or of its purchase: the pictures with their buttons, and a white sheet with the rest. */
export function DealFrame({ deal, children }: { deal: Deal; children: ReactNode }) {
  const saveButton = useSaveDeal(deal)
  const dispatch = useAppDispatch()
  /** The record of a purchase may lack the link of its deal. */
  const share = async () =>
    shareLink(deal.share_link ?? (await dispatch(dealDetails.ask(deal.deals_id))).data?.share_link)
  const buttons = (
    <>
      <RoundButton icon="bookmark" {...saveButton} />
      <RoundButton icon="share-3" label="Share" onPress={() => void share()} />
    </>
  )
  return (
    <PictureSheet media={deal.media} height={pictureHeight} buttons={buttons}>
      {children}
    </PictureSheet>
  )
}
