import { colors } from '@/toolkit/theme/tokens'
import type { EventGuestRow } from './types'

/** "+2" for those who bring two. */
export const guestsText = ({ guest_user }: Pick<EventGuestRow, 'guest_user'>) =>
  Number(guest_user) > 0 ? `+${guest_user}` : undefined

/** All who come: each guest, and those whom they bring. */
export const countGuests = (rows: readonly Pick<EventGuestRow, 'guest_user'>[]) =>
  rows.reduce((sum, { guest_user }) => sum + 1 + (parseInt(guest_user, 10) || 0), 0)

/** How the host has decided about a guest. */
export function decisionOf(
  { guest_approval_status: status }: Pick<EventGuestRow, 'guest_approval_status'>,
  isHost: boolean,
) {
  if (status === '0') return { label: isHost ? 'Waiting approval' : 'Approval pending', color: colors.action }
  if (status === '1') return { label: 'Approved', color: colors.good }
  return { label: 'Not approved', color: colors.error }
}
