import { NotificationTab } from '@/features/notifications/NotificationTab'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'

export default function ChatScreen(_: ScreenProps<'chatScreen'>) {
  return (
    <Column fill>
      <HeaderBar title="Notification" />
      <NotificationTab />
    </Column>
  )
}
