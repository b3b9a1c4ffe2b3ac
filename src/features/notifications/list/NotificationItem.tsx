import { useNavigation } from '@react-navigation/native'
import { useRecyclingState } from '@shopify/flash-list'
import { useAppDispatch } from '@/core/store/hooks'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Text } from '@/toolkit/ui/text/Text'
import type { NotificationRecord } from '../types'
import { openNotification } from './openNotification'

export function NotificationItem({ data }: { data: NotificationRecord }) {
  const { image, title, message, datetime } = data
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const [busy, setBusy] = useRecyclingState(false, [data])

  const open = async () => {
    setBusy(true)
    await dispatch(openNotification(data, navigation))
    setBusy(false)
  }

  return (
    <Card onPress={open} label={title ? `${title}, ${message}` : message}>
      <Row gap={12}>
        {image ? <AppImage source={image} style={{ width: 50, height: 50, borderRadius: 25 }} /> : null}
        <Column fill>
          {title ? <Text weight="bold">{title}</Text> : null}
          <Text>{message}</Text>
          <Text variant="note" color="secondary">
            {toLocalFromUtc(datetime, 'DD/MM/YYYY')}
          </Text>
        </Column>
        {busy && <Spinner />}
      </Row>
    </Card>
  )
}
