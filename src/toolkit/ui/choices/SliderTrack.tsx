import { useRef, type ReactNode } from 'react'
import { Platform, StyleSheet, View, type GestureResponderEvent, type ViewProps } from 'react-native'
import { colors, radii, shadows, touchSize } from '@/toolkit/theme/tokens'

export interface Scale {
  min: number
  max: number
}

interface Moves {
  onChange: (value: number) => void
  onRelease?: (value: number) => void
}

const knob = 24
/** A finger that has moved less than this has only tapped. */
const slop = 4

/** Steps by which each key moves the knob. */
const keys: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -10,
  PageUp: 10,
  Home: -Infinity,
  End: Infinity,
}

const within = ({ min, max }: Scale, wanted: number) => Math.min(max, Math.max(min, wanted))

const shareOf = ({ min, max }: Scale, value: number) => (max > min ? ((value - min) / (max - min)) * 100 : 0)

/** What lets keys and screen readers move a value within its bounds. */
export function sliderControl(label: string, value: number, bounds: Scale, { onChange, onRelease }: Moves): ViewProps {
  const byKeys = {
    onKeyDown(event: { key: string; preventDefault: () => void }) {
      const move = keys[event.key]
      if (move === undefined) return
      event.preventDefault()
      onChange(within(bounds, value + move))
    },
    onKeyUp: ({ key }: { key: string }) => key in keys && onRelease?.(value),
  }
  return {
    accessible: true,
    tabIndex: 0,
    accessibilityRole: 'adjustable',
    'aria-label': label,
    'aria-valuemin': bounds.min,
    'aria-valuemax': bounds.max,
    'aria-valuenow': value,
    // An iPhone would make a percentage of it, and a wrong one where the scale doesn't begin at 0.
    ...(Platform.OS === 'ios' && { 'aria-valuetext': String(value) }),
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction({ nativeEvent }) {
      const next = within(bounds, value + (nativeEvent.actionName === 'increment' ? 1 : -1))
      onChange(next)
      onRelease?.(next)
    },
    ...(Platform.OS === 'web' && (byKeys as object)),
  }
}

interface Props extends Moves {
  scale: Scale
  /** The ends of the part that is marked. */
  from: number
  to: number
  /** A finger has come down. */
  onGrab?: () => void
  control?: ViewProps
  children: ReactNode
}

/**
 * The line of `Slider` and `RangeSlider`, which turns a finger's place into a whole number. Its children are `Knob`s.
 * A tap or a move to the side sets the value. A finger that goes up or down scrolls the page, and changes nothing.
 */
export function SliderTrack({ scale, from, to, onGrab, onChange, onRelease, control, children }: Props) {
  const line = useRef({ left: 0, width: 0 })
  const start = useRef({ x: 0, y: 0 })

  const valueAt = ({ nativeEvent }: GestureResponderEvent) => {
    const { left, width } = line.current
    const share = (nativeEvent.pageX - left - knob / 2) / (width - knob)
    return within(scale, Math.round(scale.min + share * (scale.max - scale.min)))
  }
  const wayOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({
    across: Math.abs(pageX - start.current.x),
    down: Math.abs(pageY - start.current.y),
  })
  const grab = ({ nativeEvent: { pageX, pageY, locationX } }: GestureResponderEvent) => {
    line.current.left = pageX - locationX
    start.current = { x: pageX, y: pageY }
    onGrab?.()
  }
  const slides = (event: GestureResponderEvent) => {
    const { across, down } = wayOf(event)
    return across > Math.max(down, slop)
  }
  const release = (event: GestureResponderEvent) => {
    onChange(valueAt(event))
    onRelease?.(valueAt(event))
  }
  const tap = (event: GestureResponderEvent) => {
    const { across, down } = wayOf(event)
    if (Math.max(across, down) <= slop) release(event)
  }

  return (
    <View
      onMoveShouldSetResponder={slides}
      // Only with this answer does Android let no page scroll under the finger, and take it away.
      onResponderGrant={() => true}
      onResponderTerminationRequest={() => false}
      onResponderMove={(event) => onChange(valueAt(event))}
      onResponderRelease={release}
      onResponderTerminate={() => onRelease?.(to)}
    >
      <View
        {...control}
        onLayout={({ nativeEvent }) => void (line.current.width = nativeEvent.layout.width)}
        onStartShouldSetResponder={() => true}
        onResponderGrant={grab}
        onResponderRelease={tap}
        style={[styles.area, Platform.OS === 'web' && styles.inBrowser]}
      >
        <View pointerEvents="none" style={styles.line} />
        <View pointerEvents="none" style={styles.way}>
          <View style={[styles.chosen, { left: `${shareOf(scale, from)}%`, right: `${100 - shareOf(scale, to)}%` }]} />
          {children}
        </View>
      </View>
    </View>
  )
}

export const Knob = ({ scale, value, control }: { scale: Scale; value: number; control?: ViewProps }) => (
  <View {...control} style={[styles.knob, { left: `${shareOf(scale, value)}%` }]} />
)

const styles = StyleSheet.create({
  area: { height: touchSize, justifyContent: 'center', borderRadius: radii.field },
  // A page still scrolls when a finger moves up or down from here.
  inBrowser: { touchAction: 'pan-y', userSelect: 'none', cursor: 'pointer' } as object,
  line: { height: 4, borderRadius: radii.full, backgroundColor: colors.starEmpty },
  chosen: {
    position: 'absolute',
    top: -2,
    height: 4,
    marginRight: -knob / 2,
    borderRadius: radii.full,
    backgroundColor: colors.action,
  },
  way: { position: 'absolute', top: touchSize / 2, left: 0, right: knob },
  knob: {
    position: 'absolute',
    width: knob,
    height: knob,
    marginTop: -knob / 2,
    borderRadius: radii.full,
    borderWidth: 2,
    borderColor: colors.action,
    backgroundColor: colors.surface,
    ...shadows.card,
  },
})
