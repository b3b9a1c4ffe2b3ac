import { statusColors } from '@/toolkit/rules/statusRow'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import type { ReviewState } from './rules/reviewState'

const { waiting, good, bad } = statusColors

const looks: Record<ReviewState, { label: string; color: string }> = {
  pending: { label: 'Pending', color: waiting },
  approved: { label: 'Approved', color: good },
  rejected: { label: 'Rejected', color: bad },
  canceled: { label: 'Canceled', color: bad },
  canceling: { label: 'Cancel', color: waiting },
  deleted: { label: 'Delete', color: waiting },
}

/** How a thing stands, for whoever has posted it. */
export const ReviewBadge = ({ state }: { state: ReviewState | undefined }) =>
  state ? <StatusBadge {...looks[state]} /> : null
