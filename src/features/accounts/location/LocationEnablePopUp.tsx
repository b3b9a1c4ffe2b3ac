import { Animated, Platform, StyleSheet, useWindowDimensions } from 'react-native'
import { openSettings } from '@/platform/openSettings'
import { colors, radii, shadows } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { Overlay } from '@/toolkit/ui/overlays/Overlay'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  visible: boolean
  onClose: () => void
}

/** Explains how to allow access to the position. Browsers have no way to open their settings. */
export function LocationEnablePopUp({ visible, onClose }: Props) {
  const { width } = useWindowDimensions()
  const side = (width * 2) / 3

  const goToSettings = () => {
    onClose()
    openSettings()
  }

  return (
    <Overlay visible={visible} onClose={onClose} label="Enable Location">
      {(progress) => (
        <Column fill align="center" justify="center" pointerEvents="box-none">
          <Animated.View
            role="alertdialog"
            aria-modal
            accessibilityLabel="Enable Location"
            style={[styles.card, { width: side, minHeight: side, opacity: progress }]}
          >
            <Column fill gap={8} align="center" justify="center">
              <Icon name="map-pin" size={32} />
              <Text variant="heading" align="center" accessibilityRole="header">
                Enable Location
              </Text>
              <Text align="center" color="secondary">
                Please allow location access from Settings to continue.
              </Text>
            </Column>
            {Platform.OS !== 'web' && <AppButton label="Go to Settings" onPress={goToSettings} />}
            <AppButton kind="secondary" label="Not Now" onPress={onClose} />
          </Animated.View>
        </Column>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 12, borderRadius: radii.card, backgroundColor: colors.surface, ...shadows.dialog },
})
