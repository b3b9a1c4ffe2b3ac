import { useUser } from '@/core/store/hooks'
import type { ListContent } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getNotifications } from './requests'
import type { NotificationRecord } from './types'

/** The rows of `NotificationTab`. `filter` is that of the offers beside them. */
export function useNotificationList(filter: string): ListContent<NotificationRecord> {
  const userId = useUser()?.user_id
  const request = useRequest(() => getNotifications({ filter }), userId ?? null, {
    reloadsOnReturn: true,
    followsPushes: true,
  })
  return { ...request, rows: request.data ?? [] }
}
