import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react'
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { Animated, Keyboard, Modal, Platform, StyleSheet, TextInput, View } from 'react-native'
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
import { holdScreen } from '@/toolkit/back/unfinished'
import { useBackClaim } from '@/toolkit/back/useBackClaim'
import { Entered } from '@/toolkit/forms/useEntered'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { callKeyboard } from '../keyboard/callKeyboard'
import { holdTyping } from '../keyboard/holdTyping'
import { ScrollToField, stayPut } from '../keyboard/ScrollToField'
import { OnPageScroll } from '../layout/PicturePage'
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

/** Whether another screen lies in front of the overlay's own. One above all screens has none. */
function useIsCovered() {
  const screen = use(NavigationContext)
  return useSyncExternalStore(
    (watcher) => {
      const stops = [screen?.addListener('focus', watcher), screen?.addListener('blur', watcher)]
      return () => stops.forEach((stop) => stop?.())
    },
    () => screen?.isFocused() === false,
  )
}

/** `useOpening` for a window. On an iPhone it waits for its turn to open, and for what lies on it before it closes. */
function useWindow(visible: boolean) {
  const over = use(Around)
  const [window] = useState((): AppWindow => ({ over }))
  const state = useSyncExternalStore(watchWindows, () => window.state)
  const hasTurn = !takesTurns || state === 'opening' || state === 'open'
  const { isOpen, isStill, progress } = useOpening(visible && hasTurn)
  const isWanted = takesTurns && (visible || isOpen)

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
    return () => closeWindow(window)
  }, [window, isWanted])

  useEffect(() => {
    if (state !== 'opening' && state !== 'closing') return
    const timer = setTimeout(() => windowGone(window), longestTurn)
    return () => clearTimeout(timer)
  }, [window, state])

  return {
    window,
    progress,
    isStill,
    visible: takesTurns ? hasTurn : isOpen,
    isGone: !isWanted && !isOpen && !state,
    onShow: () => windowShown(window),
    onDismiss: () => state === 'closing' && windowGone(window),
  }
}

/** Calls `onClosed` once the overlay has closed for good, and not when it only hides behind another screen. */
function useClosed(visible: boolean, isGone: boolean, onClosed?: () => void) {
  const wasVisible = useRef(false)
  const close = useEffectEvent(() => onClosed?.())
  useEffect(() => {
    if (visible) wasVisible.current = true
    if (visible || !isGone || !wasVisible.current) return
    wasVisible.current = false
    close()
  }, [visible, isGone])
}

/** A window above the whole app. Screens usually want `BottomSheet`, `Dialog` or `ModalContainer`, which build on it. */
export function Overlay({ visible, onClose, onClosed, label, dismissable = true, dim = 0.5, children }: Props) {
  const isShown = !useIsCovered() && visible
  const { window, progress, isStill, isGone, ...modal } = useWindow(isShown)
  const [opening, setOpening] = useState({ visible, entered: new Map<string, unknown>() })
  if (visible !== opening.visible) setOpening({ visible, entered: visible ? new Map() : opening.entered })
  useClosed(visible, isGone, onClosed)
  // It is there again on return, so its screen has to stay.
  const key = use(NavigationRouteContext)?.key
  useLayoutEffect(() => (visible && key ? holdScreen(key) : undefined), [visible, key])
  useBackClaim('overlay', isShown, onClose)
  useTapGuard(isShown)

  /** Like Android's Back, it first puts the keyboard away. People mean no more than that, and what they typed would go. */
  const pressBeside = () => void (Keyboard.isVisible() ? holdTyping() : onClose())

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
      onRequestClose={() => void ((isShown || Platform.OS === 'android') && pressBack())}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: 'black', opacity: Animated.multiply(progress, dim) }]}
        onStartShouldSetResponder={() => true}
        onResponderRelease={dismissable && isShown ? pressBeside : undefined}
      />
      <View
        {...(isShown ? inReach : outOfReach)}
        // An iPhone's screen reader leaves out what stands beside it. Toasts and the loader stand in it.
        accessibilityViewIsModal
        // Two fingers that draw a Z are its Back.
        onAccessibilityEscape={() => isShown && pressBack()}
        style={StyleSheet.absoluteFill}
      >
        <CrashBoundary fallback={(retry) => <CrashedContent onRetry={retry} onClose={onClose} />}>
          <Around value={window}>
            <ScrollToField value={stayPut}>
              <OnPageScroll value={undefined}>
                <Entered value={opening.entered}>
                  <Content draw={children} progress={progress} isStill={isStill} />
                </Entered>
              </OnPageScroll>
            </ScrollToField>
          </Around>
        </CrashBoundary>
      </View>
      {/* What still moves can't be pressed: the finger would leave another row than it has touched. */}
      {isShown && !isStill && <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />}
    </Modal>
  )
}

const inReach = { pointerEvents: 'box-none' } as const
/** While it closes, nothing in it can be pressed again. `inert` keeps the browser's keyboard out too. */
const outOfReach = { pointerEvents: 'none', inert: true } as const

interface ContentProps {
  draw: Props['children']
  progress: Animated.Value
  isStill: boolean
}

/** Calls `draw` below the boundary, which only catches what is thrown there. */
function Content({ draw, progress, isStill }: ContentProps) {
  const [behind] = useState(TextInput.State.currentlyFocusedInput)
  // Android brings no keyboard for a field that takes the focus while its window is still opening.
  useEffect(() => {
    if (Platform.OS !== 'android' || !isStill) return
    const field = TextInput.State.currentlyFocusedInput()
    if (field !== behind) callKeyboard(field)
  }, [behind, isStill])
  return draw(progress)
}
