import { recordKind } from '@/core/store/recordKind'
import type { EventSummary } from './types'

export const events = recordKind<EventSummary>('event', { idOf: (event) => event.event_id })
