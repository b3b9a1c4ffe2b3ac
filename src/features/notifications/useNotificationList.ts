import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { ListContent } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { fetchNotificationList } from './list/notificationSlice'
import type { NotificationRecord } from './types'

/**
 * The rows of `NotificationTab`. The screen holds them, so that they are there when the tab is chosen. `filter` is that of the
 * offers beside them.
 */
export function useNotificationList(filter: string): ListContent<NotificationRecord> {
  const dispatch = useAppDispatch()
  const userId = useUser()?.user_id
  const rows = useAppSelector((state) => state.notification.notificationList)
  const request = useRequest(() => dispatch(fetchNotificationList({ filter })), userId ?? null, {
    reloadsOnReturn: true,
    followsPushes: true,
  })
  return { ...request, rows }
}
