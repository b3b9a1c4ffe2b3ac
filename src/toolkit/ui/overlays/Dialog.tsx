import { useRef, type ReactNode } from 'react'
import {
  Animated,
  ScrollView,
  StyleSheet,
  TextInput,
  View,
  type ScrollViewInstance,
  type ViewInstance,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Form } from '@/toolkit/forms/Form'
import { colors, radii, shadows } from '@/toolkit/theme/tokens'
import { IconButton } from '../buttons/IconButton'
import { AboveKeyboard } from '../keyboard/AboveKeyboard'
import { offsetToShow } from '../keyboard/offsetToShow'
import { ScrollToField } from '../keyboard/ScrollToField'
import { useKeyboardShown } from '../keyboard/useKeyboardShown'
import { Row } from '../layout/Box'
import { Text } from '../text/Text'
import { Overlay, type OverlayProps } from './Overlay'
import { OverlayHosts } from './OverlayHosts'

interface Props extends OverlayProps {
  title: string
  /** With `false`, a tap outside does nothing. */
  dismissable?: boolean
  /** For a cross that does more than `onClose`. */
  onCross?: () => void
  children: ReactNode
}

/** A small form in the centre of the screen. */
export function Dialog({ title, onCross, children, ...overlay }: Props) {
  const { visible, onClose } = overlay
  const scroller = useRef<ScrollViewInstance>(null)
  const content = useRef<ViewInstance>(null)
  const isTyping = useKeyboardShown()
  const { top, bottom } = useSafeAreaInsets()

  const showField = (field: Pick<ViewInstance, 'getBoundingClientRect'>) => {
    if (!scroller.current || !content.current) return
    const contentTop = content.current.getBoundingClientRect().top
    const y = offsetToShow(field.getBoundingClientRect(), {
      page: scroller.current.getBoundingClientRect(),
      contentTop,
    })
    if (y !== undefined) scroller.current.scrollTo({ y })
  }
  /** An iPhone leaves a field where it is when its keyboard takes that room. */
  const settle = () => {
    const field = isTyping && TextInput.State.currentlyFocusedInput()
    if (field && content.current?.contains(field)) showField(field)
  }

  return (
    <Overlay {...overlay} label={title}>
      {(progress) => {
        const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.95, 1] })
        return (
          <>
            <AboveKeyboard
              style={[styles.place, { paddingTop: Math.max(top, 16), paddingBottom: Math.max(bottom, 16) }]}
            >
              <Animated.View style={[styles.box, { opacity: progress, transform: [{ scale }] }]}>
                <Row justify="between" gap={16} style={styles.title}>
                  <Text variant="heading" lines={2} accessibilityRole="header" style={styles.shrink}>
                    {title}
                  </Text>
                  <IconButton icon="x" size={20} label="Close" onPress={onCross ?? onClose} />
                </Row>
                <ScrollView
                  ref={scroller}
                  onLayout={settle}
                  keyboardShouldPersistTaps="handled"
                  style={styles.scroller}
                  contentContainerStyle={styles.content}
                >
                  <View ref={content}>
                    <ScrollToField value={showField}>
                      <Form>{children}</Form>
                    </ScrollToField>
                  </View>
                </ScrollView>
              </Animated.View>
            </AboveKeyboard>
            <OverlayHosts active={visible} />
          </>
        )
      }}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  box: {
    width: '100%',
    maxWidth: 351,
    maxHeight: '100%',
    paddingTop: 8,
    backgroundColor: colors.surface,
    borderRadius: radii.card,
    ...shadows.dialog,
  },
  title: { minHeight: 48, paddingHorizontal: 16 },
  shrink: { flexShrink: 1 },
  scroller: { flexGrow: 0 },
  content: { paddingHorizontal: 16, paddingBottom: 20 },
})
