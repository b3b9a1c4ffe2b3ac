import { useEffect, useLayoutEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { ToastOptions } from '@/core/signals/overlays'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, edge, radii, shadows, type Color } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { frontKey, usePlaceOf } from '../../screens/front'
import { useKeyboardHeight } from '../keyboard/useKeyboardHeight'
import { useNativeDriver } from '../motion/useNativeDriver'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { liveRegion, say } from '../text/useSpoken'
import { hosted } from './hosted'

interface ShownToast extends ToastOptions {
  /** The one that it speaks of. */
  screen: string
  /** Fades out. */
  leaving?: boolean
}

const toasts = hosted<ShownToast>()
const usualDuration = 3000
const fade = 200
let timer: ReturnType<typeof setTimeout>
let speech: ReturnType<typeof setTimeout>
let current: ShownToast | undefined

function close(toast: ShownToast, reason: 'user' | 'timeout') {
  clearTimeout(timer)
  current = undefined
  const leaving = { ...toast, leaving: true }
  toasts.show(leaving)
  timer = setTimeout(() => toasts.hide(leaving), fade)
  toast.onClose?.(reason)
}

/** Returns a way to take back the toast that is shown now. It leaves a later one alone. */
export function holdToast(): () => void {
  const held = current
  return () => {
    if (held && held === current) close(held, 'timeout')
  }
}

const goesAlong = (toast: ShownToast) => toast.goesAlong || toast.type === 'success'

/** For a page that opens without being a screen: what was told on the one below stays behind there, too. */
export function OwnToasts() {
  useLayoutEffect(() => {
    if (current && !goesAlong(current)) close(current, 'timeout')
  }, [])
  return null
}

/** For a place that says the same for as long as it is shown. What is no news at all isn't read out either. */
export function withdrawToast(text: string, isNews = true) {
  if (current?.text !== text) return
  if (!isNews) clearTimeout(speech)
  clearTimeout(timer)
  current = undefined
  toasts.show(null)
}

/** A new toast replaces the one before. */
listen(ListenerNames.TOAST.SHOW_TOAST, (message) => {
  const toast: ShownToast = { ...message, screen: frontKey() }
  clearTimeout(timer)
  current = toast
  toasts.show(toast)
  speech = setTimeout(() => say(toast.text))
  timer = setTimeout(() => close(toast, 'timeout'), toast.duration ?? usualDuration)
})

const looks: Record<'neutral' | NonNullable<ToastOptions['type']>, { ground: Color; text: Color; icon?: IconName }> = {
  neutral: { ground: 'text', text: 'white' },
  success: { ground: 'good', text: 'white', icon: 'circle-check' },
  warning: { ground: 'warning', text: 'text', icon: 'alert-circle' },
  danger: { ground: 'error', text: 'white', icon: 'alert-circle' },
}

interface Props {
  /** Height of the fixed bar at the bottom of the screen, which toasts must not cover. */
  bar?: number
  active?: boolean
  /** For a place whose newest lies at the bottom: toasts stand at its top. */
  atTop?: boolean
}

/**
 * Shows the toasts that any code raises with `toast()`. A success goes along to whatever opens next. Any other speaks of the
 * screen in front, and is seen on another one only if that has taken its place.
 */
export function ToastHost({ bar = 60, active = true, atTop }: Props) {
  const toast = toasts.useHost(active)
  const isCovered = usePlaceOf(toast?.screen ?? '') === 'covered'
  const insets = useSafeAreaInsets()
  const keyboard = useKeyboardHeight()
  const [progress] = useState(() => new Animated.Value(0))

  const text = toast?.text
  const leaving = !toast || toast.leaving
  useEffect(() => {
    if (text === undefined) return progress.setValue(0)
    Animated.timing(progress, { toValue: leaving ? 0 : 1, duration: fade, useNativeDriver }).start()
  }, [leaving, text, progress])

  if (!toast || (isCovered && !goesAlong(toast))) return null
  const { ground, text: color, icon } = looks[toast.type ?? 'neutral']
  const fromTop = atTop || toast.position === 'top'
  const place = fromTop
    ? { top: (atTop ? 0 : insets.top) + 16 }
    : { bottom: insets.bottom + Math.max(keyboard, bar) + 16 }
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [fromTop ? -12 : 12, 0] })
  return (
    <Animated.View
      pointerEvents="box-none"
      role="alert"
      {...liveRegion}
      style={[styles.place, place, { opacity: progress, transform: [{ translateY }] }]}
    >
      <Touch
        // Otherwise an iPhone's screen reader takes it for one thing, and never reaches its button.
        accessible={false}
        accessibilityRole="none"
        onPress={() => close(toast, 'timeout')}
        style={[styles.toast, { backgroundColor: colors[ground] }]}
      >
        {icon && <Icon name={icon} size={20} color={color} />}
        <Text variant="title" color={color} style={styles.text}>
          {toast.text}
        </Text>
        {toast.buttonText && (
          <Touch onPress={() => close(toast, 'user')} hitSlop={12}>
            <Text variant="title" color={color} style={styles.button}>
              {toast.buttonText}
            </Text>
          </Touch>
        )}
      </Touch>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: edge, right: edge, zIndex: 1000, elevation: 1000 },
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: radii.field,
    ...shadows.dialog,
  },
  text: { flex: 1 },
  button: { textDecorationLine: 'underline' },
})
