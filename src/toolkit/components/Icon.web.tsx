import { iconStroke, type IconProps } from './iconStroke'

const style = { display: 'block', flexShrink: 0 } as const

export function Icon(props: IconProps) {
  const { size = 24, accessibilityLabel } = props
  return (
    <svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      style={style}
      role={accessibilityLabel ? 'img' : undefined}
      aria-label={accessibilityLabel}
      aria-hidden={!accessibilityLabel}
    >
      <path {...iconStroke(props)} />
    </svg>
  )
}
