import { useState, type ReactNode } from 'react'
import {
  Animated,
  PanResponder,
  StyleSheet,
  useWindowDimensions,
  View,
  type DimensionValue,
  type TextStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Form } from '@/toolkit/forms/Form'
import { colors, edge, radii, shadows } from '@/toolkit/theme/tokens'
import { IconButton } from '../buttons/IconButton'
import { TextLink } from '../buttons/TextLink'
import { Touch } from '../buttons/Touch'
import { AboveKeyboard } from '../keyboard/AboveKeyboard'
import { Row } from '../layout/Box'
import { useNativeDriver } from '../motion/useNativeDriver'
import { Text } from '../text/Text'
import { Overlay, type OverlayProps } from './Overlay'
import { OverlayHosts } from './OverlayHosts'
import { useSheetEnd } from './SheetScroll'

interface Props extends OverlayProps {
  title?: string
  /** The link at the right of the title, such as "Done". Without an `onPress` it only closes the sheet. */
  action?: { label: string; onPress?: () => void }
  /** A second link before that one, such as "Reset". */
  otherAction?: { label: string; onPress: () => void }
  /** A cross that closes the sheet, in the place of the link. */
  hasCross?: boolean
  /** Fixed height of the whole sheet, above the phone's own buttons; by default it fits its content. */
  height?: DimensionValue
  children: ReactNode
}

/** A sheet that slides up from the bottom of the screen. Wrap content that may not fit in a `SheetScroll`. */
export function BottomSheet({ title, action, otherAction, hasCross, height, children, ...overlay }: Props) {
  const { visible, onClose } = overlay
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const end = useSheetEnd()
  const [size, setSize] = useState(window.height)
  // Toasts stand above the sheet, where they cover none of its choices, if there is room.
  const hasRoomAbove = window.height - size > insets.top + 96
  const fixed = typeof height === 'number' ? height + insets.bottom : height

  return (
    <Overlay {...overlay} label={title ?? 'Menu'}>
      {(progress) => {
        const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [size, 0] })
        return (
          <>
            <AboveKeyboard style={styles.place}>
              <Animated.View
                onLayout={({ nativeEvent }) => setSize(nativeEvent.layout.height)}
                style={[styles.sheet, { height: fixed, paddingBottom: end, transform: [{ translateY }] }]}
              >
                <View {...dragToClose(progress, size, onClose)} style={head}>
                  <Touch
                    label="Close"
                    onPress={onClose}
                    hitSlop={{ left: 60, right: 60, bottom: 12 }}
                    style={styles.grip}
                  >
                    <View style={styles.handle} />
                  </Touch>
                  {title || action ? (
                    <Row justify="between" gap={16} style={styles.title}>
                      <Text variant="heading" lines={2} accessibilityRole="header" style={styles.heading}>
                        {title}
                      </Text>
                      {otherAction && <TextLink {...otherAction} color="secondary" />}
                      {action && <TextLink label={action.label} onPress={action.onPress ?? onClose} />}
                      {hasCross && <IconButton icon="x" size={20} label={`Close ${title}`} onPress={onClose} />}
                    </Row>
                  ) : null}
                </View>
                <View style={styles.content}>
                  <Form>{children}</Form>
                </View>
              </Animated.View>
            </AboveKeyboard>
            <OverlayHosts active={visible} bar={hasRoomAbove ? size - insets.bottom : 0} />
          </>
        )
      }}
    </Overlay>
  )
}

/** Lets the sheet follow a finger on its title, and closes it when pulled far or fast enough. */
function dragToClose(progress: Animated.Value, size: number, onClose: () => void) {
  const settle = () => Animated.spring(progress, { toValue: 1, bounciness: 0, useNativeDriver }).start()
  return PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > 4 && dy > Math.abs(dx),
    onPanResponderMove: (_, { dy }) => progress.setValue(1 - Math.max(0, dy) / size),
    onPanResponderRelease: (_, { dy, vy }) => (dy > size / 3 || vy > 0.8 ? onClose() : settle()),
    onPanResponderTerminate: settle,
  }).panHandlers
}

/** A mouse that drags the sheet must not select its title. */
const head: TextStyle = { userSelect: 'none' }

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    maxHeight: '90%',
    backgroundColor: colors.surface,
    borderTopLeftRadius: radii.sheet,
    borderTopRightRadius: radii.sheet,
    ...shadows.dialog,
  },
  grip: { alignSelf: 'center', paddingVertical: 8, paddingHorizontal: 16 },
  handle: { width: 36, height: 4, borderRadius: 2, backgroundColor: '#C0BBBB' },
  title: { minHeight: 44, paddingHorizontal: edge },
  heading: { flexGrow: 1, flexShrink: 1 },
  content: { flexShrink: 1, paddingHorizontal: edge, paddingTop: 8 },
})
