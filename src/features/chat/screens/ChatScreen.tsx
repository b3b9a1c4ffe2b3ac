import { NotificationTab } from '@/features/notifications/NotificationTab'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'

export default function ChatScreen() {
  return (
    <Column fill>
      <HeaderBar title="Notification" />
      <NotificationTab />
    </Column>
  )
}
