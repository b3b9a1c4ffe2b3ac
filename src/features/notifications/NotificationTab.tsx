import { List, type ListContent } from '@/toolkit/lists/List'
import type { HubScrolling } from '@/toolkit/screens/TabHub'
import { AppImages } from '@/toolkit/theme/images'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { NotificationItem } from './list/NotificationItem'
import type { NotificationRecord } from './types'

export const NotificationTab = (props: HubScrolling & { list: ListContent<NotificationRecord> }) => (
  <List
    {...props}
    layout="cards"
    empty={{ picture: AppImages.noNotifications, text: 'No Notifications To Display' }}
    skeleton={<SkeletonCards pictureSize={50} />}
  >
    {(row) => <NotificationItem data={row} />}
  </List>
)
