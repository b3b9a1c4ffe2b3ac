import { FlashList } from '@shopify/flash-list'
import { useEffect, useReducer, useState } from 'react'
import type { Outcome } from '@/core/answer'
import { useAppDispatch, useAppSelector, useUser } from '@/core/hooks'
import { Column } from '@/toolkit/components/Box'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StateNote } from '@/toolkit/components/StateNote'
import { AppImages } from '@/toolkit/images'
import { NotificationItem } from '../components/NotificationItem'
import { fetchNotificationList } from '../slice'
import type { NotificationRecord } from '../types'

export default function NotificationTab() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id
  const rows = useAppSelector((state) => state.notification.notificationList)
  const [answer, setAnswer] = useState<Outcome<NotificationRecord[]>>()
  const [round, loadAgain] = useReducer((before: number) => before + 1, 0)

  useEffect(() => {
    if (user_id) void dispatch(fetchNotificationList()).then(setAnswer)
  }, [dispatch, user_id, round])

  const placeholder = () => {
    if (user_id && !answer) return <SkeletonRows picture={50} />
    if (answer && !answer.ok) return <StateNote kind={answer.sent ? 'failed' : 'offline'} onRetry={loadAgain} />
    return <StateNote kind="empty" picture={AppImages.noNotifications} text="No Notifications To Display" />
  }

  return (
    <Column fill ground={rows.length ? 'page' : 'surface'}>
      <FlashList
        data={rows}
        renderItem={({ item }) => <NotificationItem data={item} />}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={placeholder()}
        contentContainerStyle={{ flexGrow: 1, padding: 10 }}
        refreshing={false}
        onRefresh={loadAgain}
      />
    </Column>
  )
}

const Gap = () => <Column style={{ height: 10 }} />
