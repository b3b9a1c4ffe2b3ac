import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react'
import { Animated, Modal, Platform, StyleSheet, View } from 'react-native'
import {
  closeWindow,
  longestTurn,
  openWindow,
  takesTurns,
  watchWindows,
  windowGone,
  windowShown,
  type AppWindow,
} from '@/platform/windows'
import { pressBack } from '@/toolkit/back/backClaims'
import { useBackClaim } from '@/toolkit/back/useBackClaim'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { ScrollToField, stayPut } from '../keyboard/ScrollToField'
import { useOpening } from '../motion/useOpening'
import { CrashBoundary } from '../states/CrashBoundary'
import { CrashedContent } from './CrashedContent'

export interface OverlayProps {
  visible: boolean
  /** Called by every kind of Back, Escape and a tap outside the content. The parent then sets `visible` to false. */
  onClose: () => void
  /** Called after the closing animation. Open the next overlay or navigate here, not in `onClose`. */
  onClosed?: () => void
}

interface Props extends OverlayProps {
  /** The name of the window for screen readers. */
  label: string
  /** Whether a tap outside the content closes it. */
  dismissable?: boolean
  /** Opacity of the black backdrop. */
  dim?: number
  /** Receives a value that animates from 0 (hidden) to 1 (shown) and back. */
  children: (progress: Animated.Value) => ReactNode
}

/** The window that an overlay lies in. */
const Around = createContext<AppWindow | undefined>(undefined)

/** `useOpening` for a window. On an iPhone it waits for its turn to open, and for what lies on it before it closes. */
function useWindow(visible: boolean, onClosed?: () => void) {
  const over = use(Around)
  const [window] = useState((): AppWindow => ({ over }))
  const state = useSyncExternalStore(watchWindows, () => window.state)
  const hasTurn = !takesTurns || state === 'opening' || state === 'open'
  const { isOpen, progress } = useOpening(visible && hasTurn, takesTurns ? undefined : onClosed)
  const isWanted = takesTurns && (visible || isOpen)
  const closed = useEffectEvent(() => onClosed?.())

  useLayoutEffect(
    () => () => {
      closeWindow(window)
      // The phone closes it together with its screen, and tells nobody.
      windowGone(window)
    },
    [window],
  )

  useLayoutEffect(() => {
    if (!isWanted) return
    openWindow(window)
    return () => closeWindow(window, () => closed())
  }, [window, isWanted])

  useEffect(() => {
    if (state !== 'opening' && state !== 'closing') return
    const timer = setTimeout(() => windowGone(window), longestTurn)
    return () => clearTimeout(timer)
  }, [window, state])

  return {
    window,
    progress,
    visible: takesTurns ? hasTurn : isOpen,
    onShow: () => windowShown(window),
    onDismiss: () => state === 'closing' && windowGone(window),
  }
}

/** A window above the whole app. Screens usually want `BottomSheet`, `Dialog` or `ModalContainer`, which build on it. */
export function Overlay({ visible, onClose, onClosed, label, dismissable = true, dim = 0.5, children }: Props) {
  const { window, progress, ...modal } = useWindow(visible, onClosed)
  useBackClaim('overlay', visible, onClose)
  useTapGuard(visible)

  // Except on iOS, only a newly mounted window comes to the front.
  if (!modal.visible && !takesTurns) return null
  return (
    <Modal
      {...modal}
      transparent
      aria-label={label}
      statusBarTranslucent
      navigationBarTranslucent
      // A modal takes Android's key and Escape for itself. Escape is for windows alone, also while one closes.
      onRequestClose={() => (visible || Platform.OS === 'android') && pressBack()}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: 'black', opacity: Animated.multiply(progress, dim) }]}
        onStartShouldSetResponder={() => true}
        onResponderRelease={dismissable && visible ? onClose : undefined}
      />
      <View {...(visible ? inReach : outOfReach)} style={StyleSheet.absoluteFill}>
        <CrashBoundary fallback={(retry) => <CrashedContent onRetry={retry} onClose={onClose} />}>
          <Around value={window}>
            <ScrollToField value={stayPut}>
              <Content draw={children} progress={progress} />
            </ScrollToField>
          </Around>
        </CrashBoundary>
      </View>
    </Modal>
  )
}

const inReach = { pointerEvents: 'box-none' } as const
/** While it closes, nothing in it can be pressed again. `inert` keeps the browser's keyboard out too. */
const outOfReach = { pointerEvents: 'none', inert: true } as const

/** Calls `draw` below the boundary, which only catches what is thrown there. */
const Content = ({ draw, progress }: { draw: Props['children']; progress: Animated.Value }) => draw(progress)
