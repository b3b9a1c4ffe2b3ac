import { shadows } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Column, type BoxProps } from './Box'

export interface CardProps extends BoxProps {
  onPress?: () => void
  /** What a screen reader says of a card that can be pressed. */
  label?: string
}

/** A white surface on the grey page. Never nest cards. */
export function Card({ onPress, label, style, ...rest }: CardProps) {
  const surface = <Column ground="surface" radius="card" pad={12} {...rest} style={[shadows.card, style]} />
  return onPress ? (
    <Touch onPress={onPress} label={label}>
      {surface}
    </Touch>
  ) : (
    surface
  )
}
