import { useMark } from '@/core/store/useMark'
import { useSaveButton } from '@/toolkit/screens/useSaveButton'
import { eventKind } from './eventKind'
import { wishlistEvent } from './requests'
import type { EventSummary } from './types'

/** For the bookmark of an event, wherever it stands. */
export const useSaveEvent = ({ event_id, saved }: Pick<EventSummary, 'event_id' | 'saved'>, about?: string) =>
  useSaveButton(
    saved !== false,
    useMark(eventKind, event_id, 'saved', (on) => wishlistEvent({ event_id, wishlist: on ? '1' : '0' })),
    { about },
  )
