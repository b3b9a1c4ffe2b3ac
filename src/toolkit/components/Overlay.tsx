import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Animated, Easing, Modal, Platform, StyleSheet } from 'react-native'
import { useReducedMotion } from './useReducedMotion'

export interface OverlayProps {
  visible: boolean
  /** Asked for by the system's back action, Escape, and a tap beside the content. */
  onClose: () => void
  /** Runs once everything is gone: what opens next, or navigates, belongs here. */
  onClosed?: () => void
}

interface Props extends OverlayProps {
  /** What a screen reader calls the window. */
  label?: string
  /** Whether a tap beside the content closes. */
  dismissable?: boolean
  /** How dark the app behind becomes. */
  dim?: number
  /** Drawn with a value that runs from 0 (hidden) to 1 (shown), and back. */
  children: (progress: Animated.Value) => ReactNode
}

/** The browser animates by itself, phones outside the app's own thread. */
export const useNativeDriver = Platform.OS !== 'web'

/** A layer above everything, in a window of its own. Sheets, dialogs and pop-ups are drawn in it. */
export function Overlay({ visible, onClose, onClosed, label, dismissable = true, dim = 0.5, children }: Props) {
  const still = useReducedMotion()
  const [open, setOpen] = useState(visible)
  const [progress] = useState(() => new Animated.Value(0))
  if (visible && !open) setOpen(true)

  const finish = useEffectEvent(() => {
    setOpen(false)
    // An iPhone needs a moment more to take the window away, and tells when it has.
    if (Platform.OS !== 'ios') onClosed?.()
  })

  useEffect(() => {
    if (!open) return
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: still ? 0 : visible ? 250 : 180,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    })
    animation.start(({ finished }) => {
      if (finished && !visible) finish()
    })
    return () => animation.stop()
  }, [open, visible, still, progress])

  // Elsewhere a window comes to the front only when it is made anew.
  if (!open && Platform.OS !== 'ios') return null
  return (
    <Modal
      visible={open}
      transparent
      aria-label={label}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      onDismiss={Platform.OS === 'ios' ? onClosed : undefined}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: 'black', opacity: Animated.multiply(progress, dim) }]}
        onStartShouldSetResponder={() => true}
        onResponderRelease={dismissable ? onClose : undefined}
      />
      {children(progress)}
    </Modal>
  )
}
