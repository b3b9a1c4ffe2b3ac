import { eventStatus } from '@/features/content/rules/eventStatus'
import { statusRow } from '@/toolkit/rules/statusRow'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import type { EventSummary } from '../types'

/** What its reviewer or its host has decided about an event. */
export function EventStatus({ event: { event_status } }: { event: EventSummary }) {
  const badge = statusRow(eventStatus, event_status)
  return badge ? <StatusBadge label={badge.name} color={badge.color} /> : null
}
