import type { Feature } from '@/navigation/routes'
import { notificaitonReducer } from './slice'

/** The list stands within the chat hub, so there are no routes of its own. */
export const notifications: Feature = { routes: {}, slices: { notification: notificaitonReducer } }
