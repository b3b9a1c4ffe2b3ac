import type { Feature } from '@/navigation/registry'
import { notificationReducer } from './list/notificationSlice'

/** The notification list is part of the chat screen, so it has no route of its own. */
export const notifications = { slices: { notification: notificationReducer } } satisfies Feature
