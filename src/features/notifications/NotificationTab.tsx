import { List } from '@/toolkit/lists/List'
import type { HubScrolling } from '@/toolkit/screens/TabHub'
import { AppImages } from '@/toolkit/theme/images'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { NotificationItem } from './list/NotificationItem'
import { useNotificationList } from './useNotificationList'

export const NotificationTab = ({ filter, ...scrolling }: HubScrolling & { filter: string }) => (
  <List
    {...scrolling}
    list={useNotificationList(filter)}
    layout="cards"
    empty={{ picture: AppImages.noNotifications, text: 'No Notifications To Display' }}
    skeleton={<SkeletonCards pictureSize={50} />}
  >
    {(row) => <NotificationItem data={row} />}
  </List>
)
