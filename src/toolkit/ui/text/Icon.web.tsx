import { colors } from '@/toolkit/theme/tokens'
import { iconStroke, type IconProps } from './iconStroke'

const style = { display: 'block', flexShrink: 0 } as const

export function Icon(props: IconProps) {
  const { size = 24, color = 'text', label } = props
  return (
    <svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      style={style}
      role={label ? 'img' : undefined}
      aria-label={label}
      aria-hidden={!label}
    >
      <path {...iconStroke(props, colors[color])} />
    </svg>
  )
}
