import { icons, type IconName } from '../icons'

export interface IconProps {
  name: IconName
  size?: number
  color?: string
  /** Says "on": the current tab, liked, saved. */
  filled?: boolean
  /** What screen readers say. An icon without one is decoration, hidden from them. */
  accessibilityLabel?: string
}

const paths: Record<string, string | undefined> = icons

/** How an icon's path is drawn. A shape without a solid drawing of its own is filled inside its outline. */
export function iconStroke({ name, size = 24, color = '#121212', filled }: IconProps) {
  const solid = filled && paths[`${name}-filled`]
  if (solid) return { d: solid, fill: color }
  return {
    d: icons[name],
    fill: filled ? color : 'none',
    stroke: color,
    // Small icons get a slightly stronger line, so that all look alike beside each other.
    strokeWidth: 1.75 + Math.max(0, 24 - size) / 24,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const
}
