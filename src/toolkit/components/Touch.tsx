import type { ReactNode } from 'react'
import { Platform, Pressable, View, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { pressedOpacity } from '../theme'

export interface TouchProps extends Omit<PressableProps, 'style' | 'children'> {
  /** What a screen reader says, where the content doesn't say it. */
  label?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const isBrowser = Platform.OS === 'web'

/** Anything that reacts to a press: it dims while pressed. Give small drawings a `hitSlop` that makes up 44 points. */
export function Touch({ label, style, accessibilityRole = 'button', children, ...rest }: TouchProps) {
  return (
    <Pressable
      {...(isBrowser && !actsOnSpace.has(accessibilityRole) && { onKeyDown: clickOnSpace })}
      accessibilityRole={accessibilityRole}
      accessibilityLabel={label}
      {...rest}
      style={({ pressed }) => [pressed && { opacity: pressedOpacity }, style]}
    >
      {isBrowser && rest.hitSlop ? <Reach beyond={rest.hitSlop} /> : null}
      {children}
    </Pressable>
  )
}

/** Browsers know no `hitSlop`: an unseen part of the control takes the presses beside it. */
function Reach({ beyond }: { beyond: NonNullable<PressableProps['hitSlop']> }) {
  const sides = typeof beyond === 'number' ? { top: beyond, bottom: beyond, left: beyond, right: beyond } : beyond
  const { top = 0, bottom = 0, left = 0, right = 0 } = sides
  return <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />
}

/** Browsers press a button with the space bar, but leave other controls to us. */
const actsOnSpace = new Set(['button', 'link', 'menuitem'])

function clickOnSpace(event: { key: string; currentTarget: { click: () => void }; preventDefault: () => void }) {
  if (event.key !== ' ') return
  event.preventDefault()
  event.currentTarget.click()
}
