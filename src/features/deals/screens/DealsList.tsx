import { OnDemandDeliveryButton } from '@/features/delivery/OnDemandDeliveryButton'
import { LaterPage } from '@/navigation/LaterPage'
import type { ScreenProps } from '@/navigation/routes'

export default function DealsList(_: ScreenProps<'DealsList'>) {
  return <LaterPage title="Deals" right={<OnDemandDeliveryButton />} />
}
