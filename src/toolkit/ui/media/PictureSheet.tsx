import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { Media } from '@/toolkit/rules/media'
import { edge, radii } from '@/toolkit/theme/tokens'
import { RoundBackButton } from '../buttons/BackButton'
import { Column, Row } from '../layout/Box'
import { Gallery } from './Gallery'

/** How far the sheet covers the pictures. */
const overlap = 40

/** What stays in sight of them, which is less on a phone held sideways: its name and price have to fit below. */
export const usePictureHeight = (most = 360) => Math.min(most, useWindowDimensions().height - 200)

interface Props {
  media: Media[]
  /** The most that stays in sight of the pictures. */
  height?: number
  /** `RoundButton`s at the right, opposite the way back. */
  buttons: ReactNode
  /** Of the sheet. */
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The page of a record with pictures: buttons lie on them, and a white sheet with all the rest covers their lower edge. */
export function PictureSheet({ media, height, buttons, style, children }: Props) {
  const { top, bottom } = useSafeAreaInsets()
  const pictureHeight = usePictureHeight(height)
  return (
    <>
      {/* First for the keyboard, and still drawn over the pictures. */}
      <Row gap={8} align="start" pointerEvents="box-none" style={[styles.buttons, { top: Math.max(edge, top + 4) }]}>
        <Row fill pointerEvents="box-none">
          <RoundBackButton />
        </Row>
        {buttons}
      </Row>
      <Gallery media={media} height={pictureHeight + overlap} dotsAbove={overlap + 8} />
      <Column ground="surface" padX={edge} style={[styles.sheet, { paddingBottom: Math.max(bottom, edge) }, style]}>
        {children}
      </Column>
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { position: 'absolute', zIndex: 1, left: edge, right: edge },
  sheet: { marginTop: -overlap, paddingTop: 20, borderTopLeftRadius: radii.sheet, borderTopRightRadius: radii.sheet },
})
