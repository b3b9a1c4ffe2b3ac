import type { ReactNode } from 'react'
import { Animated, StyleSheet, useWindowDimensions } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Overlay, type OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { OverlayHosts } from '@/toolkit/ui/overlays/OverlayHosts'

/** A panel that slides in from the right and covers half the screen. */
export function SidePanel({ children, ...overlay }: OverlayProps & { children: ReactNode }) {
  const width = useWindowDimensions().width / 2
  return (
    <Overlay {...overlay} label="Menu">
      {(progress) => {
        const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [width, 0] })
        return (
          <>
            <Animated.View style={[styles.panel, { width, transform: [{ translateX }] }]}>{children}</Animated.View>
            <Touch label="Close menu" onPress={overlay.onClose} style={[styles.beside, { width }]} />
            <OverlayHosts active={overlay.visible} />
          </>
        )
      }}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, bottom: 0, right: 0, backgroundColor: colors.surface },
  beside: { position: 'absolute', top: 0, bottom: 0, left: 0 },
})
