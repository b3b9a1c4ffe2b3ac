import { Animated, ScrollView, StyleSheet, useWindowDimensions } from 'react-native'
import type { AlertButton, AlertContent } from '@/core/signals/overlays'
import { colors, shadows } from '@/toolkit/theme/tokens'
import { IconButton } from '../buttons/IconButton'
import { Touch } from '../buttons/Touch'
import { Column, Row } from '../layout/Box'
import { Text } from '../text/Text'

interface Props {
  alert: AlertContent
  progress: Animated.Value
  onPress: (button: AlertButton) => void
  onClose: () => void
}

/** The content of an alert. */
export function AlertBox({ alert: { title, text, button, cancel }, progress, onPress, onClose }: Props) {
  const { width } = useWindowDimensions()

  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.95, 1] })
  return (
    <Column fill align="center" justify="center" pointerEvents="box-none">
      <Animated.View
        accessibilityViewIsModal
        style={[styles.box, { width: width / 1.3, opacity: progress, transform: [{ scale }] }]}
      >
        {title ? (
          <Text align="center" color="white" accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        ) : null}
        <ScrollView
          style={styles.scroller}
          contentContainerStyle={[styles.message, cancel && styles.besideCross, cancel && !title && styles.belowCross]}
        >
          {typeof text === 'string' ? (
            <Text align="center" style={styles.text}>
              {text}
            </Text>
          ) : (
            text
          )}
        </ScrollView>
        <Row align="stretch" style={styles.buttons}>
          {button.map((one, index) => (
            <Touch key={index} onPress={() => onPress(one)} style={[styles.button, index > 0 && styles.next]}>
              <Text align="center" color="white" weight="semiBold" style={styles.label}>
                {one.text.toUpperCase()}
              </Text>
            </Touch>
          ))}
        </Row>
        {cancel && (
          <Row style={styles.cross}>
            <IconButton icon="x" color={title ? 'white' : 'placeholder'} label="Close" onPress={onClose} />
          </Row>
        )}
      </Animated.View>
    </Column>
  )
}

const styles = StyleSheet.create({
  box: { maxHeight: '90%', borderRadius: 5, backgroundColor: colors.surface, ...shadows.dialog },
  title: {
    paddingHorizontal: 36,
    paddingVertical: 10,
    fontSize: 18,
    lineHeight: 24,
    backgroundColor: colors.action,
    borderTopLeftRadius: 5,
    borderTopRightRadius: 5,
  },
  scroller: { flexGrow: 0 },
  message: { paddingHorizontal: 17, paddingVertical: 16 },
  text: { fontSize: 16, lineHeight: 21 },
  besideCross: { paddingHorizontal: 10 },
  belowCross: { paddingTop: 40 },
  buttons: { backgroundColor: colors.action, borderBottomLeftRadius: 5, borderBottomRightRadius: 5 },
  button: { flex: 1, minHeight: 44, justifyContent: 'center', paddingHorizontal: 4, paddingVertical: 8 },
  next: { borderLeftWidth: 1.5, borderLeftColor: colors.white },
  label: { fontSize: 16, lineHeight: 22 },
  cross: { position: 'absolute', top: 13, right: 13 },
})
