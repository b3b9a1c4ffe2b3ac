/** The ways in which people apply for a job. */
export type WayToApply = 'website' | 'phone' | 'email'

const mainButtons = [
  { way: 'website', label: 'Apply Now' },
  { way: 'email', label: 'Email to apply' },
  { way: 'phone', label: 'Call to apply' },
] as const

/** The wide button of the apply bar, and the round ones beside it. Null for a job that names no way. */
export function applyBar(job: Record<WayToApply, string>) {
  const main = mainButtons.find(({ way }) => job[way] !== '')
  if (!main) return null
  const others = (['phone', 'email'] as const).filter((way) => way !== main.way && job[way] !== '')
  return { ...main, others }
}
