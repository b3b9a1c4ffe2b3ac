import type { ReactNode } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { Media } from '@/toolkit/rules/media'
import { edge, radii } from '@/toolkit/theme/tokens'
import { RoundBackButton } from '../buttons/BackButton'
import { Column, Row } from '../layout/Box'
import { Gallery } from './Gallery'

/** How far the sheet covers the pictures. */
const overlap = 40

/** What stays in sight of them on most pages. */
export const pictureHeight = 360

interface Props {
  media: Media[]
  height?: number
  /** `RoundButton`s at the right, opposite the way back. */
  buttons: ReactNode
  /** Of the sheet. */
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The page of a record with pictures: buttons lie on them, and a white sheet with all the rest covers their lower edge. */
export function PictureSheet({ media, height = pictureHeight, buttons, style, children }: Props) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <>
      {/* First for the keyboard, and still drawn over the pictures. */}
      <Row gap={8} align="start" pointerEvents="box-none" style={[styles.buttons, { top: Math.max(edge, top + 4) }]}>
        <Row fill pointerEvents="box-none">
          <RoundBackButton />
        </Row>
        {buttons}
      </Row>
      <Gallery media={media} height={height + overlap} dotsAbove={overlap + 8} />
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
