import { icons, type IconName } from '@/toolkit/theme/icons'
import type { Color } from '@/toolkit/theme/tokens'

export interface IconProps {
  name: IconName
  size?: number
  color?: Color
  /** Says "on": the current tab, liked, saved. */
  filled?: boolean
  /** What screen readers say. An icon without one is decoration, hidden from them. */
  label?: string
}

const paths: Record<string, string | undefined> = icons

/** How an icon's path is drawn. A shape without a solid drawing of its own is filled inside its outline. */
export function iconStroke({ name, size = 24, filled }: Pick<IconProps, 'name' | 'size' | 'filled'>, ink: string) {
  const solid = filled && paths[`${name}-filled`]
  if (solid) return { d: solid, fill: ink }
  return {
    d: icons[name],
    fill: filled ? ink : 'none',
    stroke: ink,
    // Small icons get a slightly thicker line so that all sizes look equally heavy.
    strokeWidth: 1.75 + Math.max(0, 24 - size) / 24,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const
}
