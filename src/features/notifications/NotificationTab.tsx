import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { List } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppImages } from '@/toolkit/theme/images'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { NotificationItem } from './list/NotificationItem'
import { fetchNotificationList } from './list/notificationSlice'

export function NotificationTab() {
  const dispatch = useAppDispatch()
  const userId = useUser()?.user_id
  const rows = useAppSelector((state) => state.notification.notificationList)
  const request = useRequest(() => dispatch(fetchNotificationList()), userId ?? null)

  return (
    <List
      list={{ ...request, rows }}
      layout="cards"
      empty={{ picture: AppImages.noNotifications, text: 'No Notifications To Display' }}
      skeleton={<SkeletonRows pictureSize={50} />}
    >
      {(row) => <NotificationItem data={row} />}
    </List>
  )
}
