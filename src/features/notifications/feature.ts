import type { Feature } from '@/navigation/routes'
import { notificaitonReducer } from './slice'

/** The notification list is part of the chat screen, so it has no route of its own. */
export const notifications: Feature = { routes: {}, slices: { notification: notificaitonReducer } }
