import type { ReactNode } from 'react'
import { touchSize } from '@/toolkit/theme/tokens'
import { Touch, type TouchProps } from '../buttons/Touch'
import type { ControlProps } from '../fields/Field'

export interface ToggleProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
}

interface Props extends ToggleProps, Partial<ControlProps>, Pick<TouchProps, 'hitSlop'> {
  role: 'checkbox' | 'radio' | 'switch'
  children: ReactNode
}

/** A row with two states, pressable as a whole: the base of checkboxes, radios and switches. */
export const Toggle = ({ role, label, value, onChange, children, ...control }: Props) => (
  <Touch
    {...control}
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
