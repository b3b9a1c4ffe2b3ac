import type { ReactNode } from 'react'
import { Animated, StyleSheet, useWindowDimensions } from 'react-native'
import { colors } from '../theme'
import { Overlay, type OverlayProps } from './Overlay'
import { OverlayHosts } from './OverlayHosts'

interface Props extends OverlayProps {
  /** Leaves the ground to the content; the app behind shows through. */
  transparent?: boolean
  children: ReactNode
}

/** A page of its own above the screen. Toasts and alerts raised meanwhile show above it. */
export function ModalContainer({ transparent, children, ...overlay }: Props) {
  const { height } = useWindowDimensions()
  return (
    <Overlay {...overlay} dismissable={false}>
      {(progress) => {
        const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] })
        return (
          <>
            <Animated.View
              accessibilityViewIsModal
              style={[styles.page, transparent && styles.transparent, { transform: [{ translateY }] }]}
            >
              {children}
            </Animated.View>
            <OverlayHosts active={overlay.visible} />
          </>
        )
      }}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: colors.surface },
  transparent: { backgroundColor: 'transparent' },
})
