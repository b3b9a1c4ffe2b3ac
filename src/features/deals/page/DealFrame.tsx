import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { shareLink } from '@/toolkit/outside/openLinks'
import { edge, radii } from '@/toolkit/theme/tokens'
import { RoundBackButton } from '@/toolkit/ui/buttons/BackButton'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Gallery } from '@/toolkit/ui/media/Gallery'
import type { Deal } from '../types'
import { useSaveDeal } from '../useSaveDeal'

/** How far the white sheet covers the picture, and how much of that stays in sight. */
const overlap = 24
export const pictureHeight = 275

/** The page of a deal or of its purchase: the pictures with their buttons, and a white sheet with the rest. */
export function DealFrame({ deal, children }: { deal: Deal; children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  return (
    <>
      <TopButtons deal={deal} />
      <Gallery media={deal.media} height={pictureHeight + overlap} dotsAbove={overlap + 12} />
      <Column ground="surface" padX={edge} style={[styles.sheet, { paddingBottom: Math.max(bottom, edge) }]}>
        {children}
      </Column>
    </>
  )
}

/** They come first for the keyboard, and are still drawn over the picture. */
function TopButtons({ deal }: { deal: Deal }) {
  const { top } = useSafeAreaInsets()
  const bookmark = useSaveDeal(deal)
  return (
    <Row
      gap={8}
      pointerEvents="box-none"
      style={{ position: 'absolute', zIndex: 1, top: Math.max(edge, top + 4), left: edge, right: edge }}
    >
      <Row fill pointerEvents="box-none">
        <RoundBackButton />
      </Row>
      <RoundButton {...bookmark} />
      <RoundButton icon="share-3" label="Share" onPress={() => void shareLink(deal.share_link)} />
    </Row>
  )
}

const styles = StyleSheet.create({
  sheet: { marginTop: -overlap, paddingTop: 20, borderTopLeftRadius: radii.sheet, borderTopRightRadius: radii.sheet },
})
