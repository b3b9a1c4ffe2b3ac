import { useFreshConversations } from '@/features/chat/useFreshConversations'
import { PushBanner } from '@/features/notifications/PushBanner'
import { usePushMessages } from '@/features/notifications/usePushMessages'
import { Navigator } from '@/navigation/Navigator'
import { BackGroundVideoUpload } from '@/toolkit/upload/BackGroundVideoUpload'
import { DrawerMenu } from './DrawerMenu'
import { useStartUp } from './useStartUp'

/** All screens with their side menu, and the work that goes on behind them. */
export function Shell() {
  useStartUp()
  usePushMessages()
  useFreshConversations()
  return (
    <Navigator Menu={DrawerMenu} strip={<BackGroundVideoUpload />}>
      <PushBanner />
    </Navigator>
  )
}
