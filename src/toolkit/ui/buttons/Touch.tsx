import type { ReactNode } from 'react'
import {
  Platform,
  Pressable,
  View,
  type KeyDownEvent,
  type PressableProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { pressedOpacity } from '@/toolkit/theme/tokens'
import { useAfterTyping } from '../keyboard/useAfterTyping'

export interface TouchProps extends Omit<PressableProps, 'style' | 'children' | 'onPress'> {
  /** What a screen reader says, where the content doesn't say it. */
  label?: string
  /** For a button that stays on, or is off. */
  'aria-pressed'?: boolean
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const isBrowser = Platform.OS === 'web'

/** A quick second click would select a word, and a selection cancels the press. */
const unselectable: TextStyle = { userSelect: 'none' }

/** Anything pressable. Extend small content to a touch area of 44 points with `hitSlop`. */
export function Touch(props: TouchProps) {
  const { label, style, accessibilityRole = 'button', 'aria-pressed': isOn, onPress, children, ...rest } = props
  const press = useAfterTyping(onPress)
  return (
    <Pressable
      // Phones only know what is selected.
      {...(isBrowser ? { 'aria-pressed': isOn } : { 'aria-selected': isOn })}
      {...(isBrowser && !actsOnSpace.has(accessibilityRole) && { onKeyDown: clickOnSpace })}
      // An iPhone has no word for a tab, and would say nothing of a button.
      accessibilityRole={Platform.OS === 'ios' && accessibilityRole === 'tab' ? 'button' : accessibilityRole}
      accessibilityLabel={label}
      {...rest}
      onPress={press}
      style={({ pressed }) => [isBrowser && unselectable, pressed && { opacity: pressedOpacity }, style]}
    >
      {isBrowser && rest.hitSlop ? <Reach beyond={rest.hitSlop} /> : null}
      {children}
    </Pressable>
  )
}

/** Browsers ignore `hitSlop`: an invisible child extends the touch area instead. */
function Reach({ beyond }: { beyond: NonNullable<PressableProps['hitSlop']> }) {
  const sides = typeof beyond === 'number' ? { top: beyond, bottom: beyond, left: beyond, right: beyond } : beyond
  const { top = 0, bottom = 0, left = 0, right = 0 } = sides
  return <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />
}

/** Roles for which browsers already handle the space bar. */
const actsOnSpace = new Set(['button', 'link', 'menuitem'])

function clickOnSpace(event: KeyDownEvent) {
  if (event.nativeEvent.key !== ' ') return
  event.preventDefault()
  const element = event.currentTarget as unknown as HTMLElement
  element.click()
}
