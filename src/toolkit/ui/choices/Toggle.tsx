import type { ReactNode } from 'react'
import { Platform, type KeyDownEvent } from 'react-native'
import { touchSize } from '@/toolkit/theme/tokens'
import { Touch, type TouchProps } from '../buttons/Touch'
import type { ControlProps } from '../fields/Field'

export interface ToggleProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
  /** Enter on what is ticked sends the form. By itself it would take the tick away. */
  onSubmit?: () => void
}

interface Props extends ToggleProps, Partial<ControlProps>, Pick<TouchProps, 'hitSlop'> {
  role: 'checkbox' | 'radio' | 'switch'
  children: ReactNode
}

/** A row with two states, pressable as a whole: the base of checkboxes, radios and switches. */
export const Toggle = ({ role, label, value, onChange, onSubmit, children, ...control }: Props) => (
  <Touch
    {...control}
    {...(Platform.OS === 'web' &&
      value &&
      onSubmit && { onKeyDownCapture: (event: KeyDownEvent) => sendOnEnter(event, onSubmit) })}
    accessibilityRole={role}
    aria-checked={value}
    label={label}
    onPress={() => onChange(!value)}
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: touchSize,
      maxWidth: '100%',
      paddingVertical: 6,
    }}
  >
    {children}
  </Touch>
)

function sendOnEnter(event: KeyDownEvent, send: () => void) {
  if (event.nativeEvent.key !== 'Enter') return
  event.preventDefault()
  event.stopPropagation()
  send()
}
