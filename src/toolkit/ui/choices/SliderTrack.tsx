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
    role: 'slider',
    'aria-label': label,
    'aria-valuemin': bounds.min,
    'aria-valuemax': bounds.max,
    'aria-valuenow': value,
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
  /** Called with the value under a finger that has just come down, before `onChange`. */
  onGrab?: (value: number) => void
  control?: ViewProps
  children: ReactNode
}

/** The line of `Slider` and `RangeSlider`, which turns a finger's place into a whole number. Its children are `Knob`s. */
export function SliderTrack({ scale, from, to, onGrab, onChange, onRelease, control, children }: Props) {
  const line = useRef({ left: 0, width: 0 })

  const valueAt = ({ nativeEvent }: GestureResponderEvent) => {
    const { left, width } = line.current
    const share = (nativeEvent.pageX - left - knob / 2) / (width - knob)
    return within(scale, Math.round(scale.min + share * (scale.max - scale.min)))
  }
  const follow = (event: GestureResponderEvent) => onChange(valueAt(event))

  return (
    <View
      {...control}
      onLayout={({ nativeEvent }) => void (line.current.width = nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        line.current.left = event.nativeEvent.pageX - event.nativeEvent.locationX
        onGrab?.(valueAt(event))
        follow(event)
      }}
      onResponderMove={follow}
      onResponderRelease={(event) => {
        follow(event)
        onRelease?.(valueAt(event))
      }}
      onResponderTerminate={() => onRelease?.(to)}
      style={[styles.area, Platform.OS === 'web' && styles.inBrowser]}
    >
      <View pointerEvents="none" style={styles.line} />
      <View pointerEvents="none" style={styles.way}>
        <View style={[styles.chosen, { left: `${shareOf(scale, from)}%`, right: `${100 - shareOf(scale, to)}%` }]} />
        {children}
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
