import { lazy } from 'react'

export { PushBanner } from './components/PushBanner'
export { usePushMessages } from './usePushMessages'

/** Stands within another screen, and loads when it is first shown. */
export const NotificationTab = lazy(() => import('./screens/NotificationTab'))
