import type { ReactNode } from 'react'
import { Animated, StyleSheet, useWindowDimensions } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { AboveKeyboard } from '../keyboard/AboveKeyboard'
import { Overlay, type OverlayProps } from './Overlay'
import { OverlayHosts } from './OverlayHosts'
import { OwnToasts } from './ToastHost'

interface Props extends OverlayProps {
  /** The name of the page, for screen readers. */
  label: string
  /** Lets the page end where the keyboard begins. Only a `KeyboardPage` sees to that by itself. */
  aboveKeyboard?: boolean
  children: ReactNode
}

/** Toasts leave room for the page's buttons, as those of a screen do. */
const barOfButtons = 60

/** A full page above the screen, with toasts and alerts above it. */
export function ModalContainer({ aboveKeyboard, children, ...overlay }: Props) {
  const { height } = useWindowDimensions()
  return (
    <Overlay {...overlay} dismissable={false}>
      {(progress) => {
        const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] })
        return (
          <>
            <Animated.View style={[styles.page, { transform: [{ translateY }] }]}>
              <OwnToasts />
              {aboveKeyboard ? <AboveKeyboard style={{ flex: 1 }}>{children}</AboveKeyboard> : children}
            </Animated.View>
            <OverlayHosts active={overlay.visible} bar={barOfButtons} />
          </>
        )
      }}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: colors.surface },
})
