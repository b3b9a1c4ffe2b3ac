import { FlashList } from '@shopify/flash-list'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { NotificationItem } from './components/NotificationItem'
import { fetchNotificationList } from './notificationSlice'

export function NotificationTab() {
  const dispatch = useAppDispatch()
  const userId = useUser()?.user_id
  const rows = useAppSelector((state) => state.notification.notificationList)
  const { state, reload } = useRequest(() => dispatch(fetchNotificationList()), userId ?? null)

  const placeholder = () => {
    if (state === 'loading') return <SkeletonRows pictureSize={50} />
    if (state !== 'done') return <StateNote kind={state} onRetry={reload} />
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
        onRefresh={reload}
      />
    </Column>
  )
}

const Gap = () => <Column style={{ height: 10 }} />
