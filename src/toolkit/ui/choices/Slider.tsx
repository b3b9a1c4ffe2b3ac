import { useRef } from 'react'
import { Platform, StyleSheet, View, type AccessibilityActionEvent, type GestureResponderEvent } from 'react-native'
import { colors, radii, shadows, touchSize } from '@/toolkit/theme/tokens'

interface Props {
  label: string
  value: number
  min: number
  max: number
  /** Called on every move. */
  onChange: (value: number) => void
  /** Called with the final value when the knob is released. */
  onRelease: (value: number) => void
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

/** Picks a whole number between `min` and `max`. */
export function Slider({ label, value, min, max, onChange, onRelease }: Props) {
  const line = useRef({ left: 0, width: 0 })
  const within = (wanted: number) => Math.min(max, Math.max(min, wanted))

  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    const { left, width } = line.current
    const share = (nativeEvent.pageX - left - knob / 2) / (width - knob)
    const next = within(Math.round(min + share * (max - min)))
    onChange(next)
    return next
  }

  const byKeys = {
    onKeyDown(event: { key: string; preventDefault: () => void }) {
      const move = keys[event.key]
      if (move === undefined) return
      event.preventDefault()
      onChange(within(value + move))
    },
    onKeyUp: ({ key }: { key: string }) => key in keys && onRelease(value),
  }

  const byScreenReader = ({ nativeEvent }: AccessibilityActionEvent) => {
    const next = within(value + (nativeEvent.actionName === 'increment' ? 1 : -1))
    onChange(next)
    onRelease(next)
  }

  const place = `${((value - min) / (max - min)) * 100}%` as const
  return (
    <View
      accessible
      tabIndex={0}
      role="slider"
      aria-label={label}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={byScreenReader}
      {...(Platform.OS === 'web' && byKeys)}
      onLayout={({ nativeEvent }) => void (line.current.width = nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        line.current.left = event.nativeEvent.pageX - event.nativeEvent.locationX
        follow(event)
      }}
      onResponderMove={follow}
      onResponderRelease={(event) => onRelease(follow(event))}
      onResponderTerminate={() => onRelease(value)}
      style={[styles.area, Platform.OS === 'web' && styles.inBrowser]}
    >
      <View pointerEvents="none" style={styles.line}>
        <View style={[styles.chosen, { width: place }]} />
      </View>
      <View pointerEvents="none" style={styles.way}>
        <View style={[styles.knob, { left: place }]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { height: touchSize, justifyContent: 'center', borderRadius: radii.field },
  // A page still scrolls when a finger moves up or down from here.
  inBrowser: { touchAction: 'pan-y', userSelect: 'none', cursor: 'pointer' } as object,
  line: { height: 4, paddingHorizontal: knob / 2, borderRadius: radii.full, backgroundColor: colors.starEmpty },
  chosen: { height: 4, marginLeft: -knob / 2, borderRadius: radii.full, backgroundColor: colors.action },
  way: { position: 'absolute', top: touchSize / 2, left: 0, right: knob },
  knob: {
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
