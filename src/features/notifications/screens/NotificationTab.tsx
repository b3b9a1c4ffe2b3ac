import { FlashList } from '@shopify/flash-list'
import { useAppDispatch, useAppSelector, useUser } from '@/core/hooks'
import { Column } from '@/toolkit/components/Box'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StateNote } from '@/toolkit/components/StateNote'
import { AppImages } from '@/toolkit/images'
import { useRequest } from '@/toolkit/useRequest'
import { NotificationItem } from '../components/NotificationItem'
import { fetchNotificationList } from '../slice'

export default function NotificationTab() {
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
