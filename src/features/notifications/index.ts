import { lazy } from 'react'

export { PushBanner } from './components/PushBanner'
export { usePushMessages } from './usePushMessages'

/** Loads when first shown. */
export const NotificationTab = lazy(() => import('./screens/NotificationTab'))
