import { useFreshConversations } from '@/features/chat/useFreshConversations'
import { PushBanner } from '@/features/notifications/PushBanner'
import { usePushMessages } from '@/features/notifications/usePushMessages'
import { Navigator } from '@/navigation/Navigator'
import { Restarting } from '@/toolkit/ui/states/CrashBoundary'
import { BackGroundVideoUpload } from '@/toolkit/upload/BackGroundVideoUpload'
import { DrawerMenu } from './DrawerMenu'
import { useStartUp } from './useStartUp'

/** All screens with their side menu, and the work that goes on behind them. If that crashes, no screen closes. */
export const Shell = () => (
  <>
    <Navigator Menu={DrawerMenu} strip={<BackGroundVideoUpload />}>
      <PushBanner />
    </Navigator>
    <Restarting>
      <BackgroundWork />
    </Restarting>
  </>
)

function BackgroundWork() {
  useStartUp()
  usePushMessages()
  useFreshConversations()
  return null
}
