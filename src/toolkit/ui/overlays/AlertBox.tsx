import { Animated, ScrollView, StyleSheet } from 'react-native'
import type { AlertButton, AlertContent } from '@/core/signals/overlays'
import { colors, radii, shadows } from '@/toolkit/theme/tokens'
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

/** Some questions have a blank before their mark, which would stand alone on the next line. */
const withoutLoneMark = (text: string) => text.replace(/ (?=[?!])/g, '\u00a0')

/** The content of an alert. */
export function AlertBox({ alert: { title, text, button, cancel }, progress, onPress, onClose }: Props) {
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.95, 1] })
  return (
    <Column fill align="center" justify="center" pointerEvents="box-none">
      <Animated.View style={[styles.box, { opacity: progress, transform: [{ scale }] }]}>
        {title ? (
          <Row justify="center" ground="action" padX={cancel ? 48 : 16} padY={12}>
            <Text variant="heading" align="center" color="white" accessibilityRole="header">
              {title}
            </Text>
          </Row>
        ) : null}
        <ScrollView style={styles.scroller} contentContainerStyle={[styles.message, cancel && !title && styles.lower]}>
          {typeof text === 'string' ? <Text align="center">{withoutLoneMark(text)}</Text> : text}
        </ScrollView>
        <Row align="stretch" ground="action">
          {button.map((one, index) => (
            <Touch key={index} onPress={() => onPress(one)} style={[styles.button, index > 0 && styles.next]}>
              <Text variant="title" align="center" color="white">
                {one.text.toUpperCase()}
              </Text>
            </Touch>
          ))}
        </Row>
        {cancel && (
          <Row style={styles.cross}>
            <IconButton icon="x" size={20} color={title ? 'white' : 'placeholder'} label="Close" onPress={onClose} />
          </Row>
        )}
      </Animated.View>
    </Column>
  )
}

const styles = StyleSheet.create({
  box: {
    width: 300,
    maxHeight: '90%',
    overflow: 'hidden',
    backgroundColor: colors.surface,
    borderRadius: radii.card,
    ...shadows.dialog,
  },
  scroller: { flexGrow: 0 },
  message: { paddingHorizontal: 16, paddingVertical: 24 },
  /** Below the cross. */
  lower: { paddingTop: 48 },
  button: { flex: 1, minHeight: 48, justifyContent: 'center', paddingHorizontal: 8, paddingVertical: 8 },
  next: { borderLeftWidth: 1, borderLeftColor: 'rgba(255, 255, 255, 0.5)' },
  cross: { position: 'absolute', top: 14, right: 16 },
})
