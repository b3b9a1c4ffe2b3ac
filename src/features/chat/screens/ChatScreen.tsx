import { NotificationTab } from '@/features/notifications'
import { Column } from '@/toolkit/components/Box'
import { HeaderBar } from '@/toolkit/components/HeaderBar'

export default function ChatScreen() {
  return (
    <Column fill>
      <HeaderBar title="Notification" />
      <NotificationTab />
    </Column>
  )
}
