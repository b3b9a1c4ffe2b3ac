import { colors } from '@/toolkit/theme/tokens'
import type { Guest } from './types'

/** "+2" for those who bring two. */
export const guestsText = ({ guests }: Pick<Guest, 'guests'>) => (guests > 0 ? `+${guests}` : undefined)

/** Those whom the host has turned away stay in the list, where that can be changed. */
export const isComing = ({ decision }: Pick<Guest, 'decision'>) => decision !== 'rejected'

/** All who come: each guest, and those whom they bring. */
export const countGuests = (rows: readonly Pick<Guest, 'guests' | 'decision'>[]) =>
  rows.filter(isComing).reduce((sum, { guests }) => sum + 1 + guests, 0)

/** How the host has decided about a guest. */
export function decisionBadge({ decision }: Pick<Guest, 'decision'>, isHost: boolean) {
  if (decision === 'waiting') return { label: isHost ? 'Waiting approval' : 'Approval pending', color: colors.action }
  if (decision === 'approved') return { label: 'Approved', color: colors.good }
  return { label: 'Not approved', color: colors.error }
}
