import { Platform, Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { pressedOpacity } from '../theme'

export interface TouchProps extends Omit<PressableProps, 'style'> {
  /** What a screen reader says, where the content doesn't say it. */
  label?: string
  style?: StyleProp<ViewStyle>
}

/** Anything that reacts to a press: it dims while pressed. Give small drawings a `hitSlop` that makes up 44 points. */
export function Touch({ label, style, accessibilityRole = 'button', ...rest }: TouchProps) {
  return (
    <Pressable
      {...(Platform.OS === 'web' && !actsOnSpace.has(accessibilityRole) && { onKeyDown: clickOnSpace })}
      accessibilityRole={accessibilityRole}
      accessibilityLabel={label}
      {...rest}
      style={({ pressed }) => [pressed && { opacity: pressedOpacity }, style]}
    />
  )
}

/** Browsers press a button with the space bar, but leave other controls to us. */
const actsOnSpace = new Set(['button', 'link', 'menuitem'])

function clickOnSpace(event: { key: string; currentTarget: { click: () => void }; preventDefault: () => void }) {
  if (event.key !== ' ') return
  event.preventDefault()
  event.currentTarget.click()
}
