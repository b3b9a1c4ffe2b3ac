import { colors } from '@/toolkit/theme/tokens'
import type { Guest } from './types'

/** "+2" for those who bring two. */
export const guestsText = ({ guests }: Pick<Guest, 'guests'>) => (guests > 0 ? `+${guests}` : undefined)

/** All who come: each guest, and those whom they bring. */
export const countGuests = (rows: readonly Pick<Guest, 'guests'>[]) =>
  rows.reduce((sum, { guests }) => sum + 1 + guests, 0)

/** How the host has decided about a guest. */
export function decisionBadge({ decision }: Pick<Guest, 'decision'>, isHost: boolean) {
  if (decision === 'waiting') return { label: isHost ? 'Waiting approval' : 'Approval pending', color: colors.action }
  if (decision === 'approved') return { label: 'Approved', color: colors.good }
  return { label: 'Not approved', color: colors.error }
}
