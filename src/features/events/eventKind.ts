import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { EventSummary } from './types'

export const eventKind = recordKind<EventSummary>('event', {
  idOf: (event) => event.event_id,
  picture: AppImages.noEvents,
})
