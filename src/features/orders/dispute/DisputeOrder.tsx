import type { DetailRecords } from '@/core/store/detailRecords'
import { useAppDispatch } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { deliveryDetails } from '@/features/onDemandDelivery/openDelivery'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { DisputeForm } from './DisputeForm'
import type { Disputed } from './types'

/** A buyer reports a problem with an order, or with an on-demand delivery, to Vicinora. */
export default function DisputeOrder({ route }: ScreenProps<'DisputeOrder'>) {
  const { order_id, onDemandDelivery } = route.params
  const user = useLoginGate()
  if (!user) return null

  return (
    <Column fill ground="surface">
      <HeaderBar title="Dispute Order" />
      {onDemandDelivery ? (
        <FormAbout details={deliveryDetails} id={order_id} user={user} />
      ) : (
        <FormAbout details={orderDetails} id={order_id} user={user} />
      )}
    </Column>
  )
}

interface Props<Thing extends object, Whole extends Thing> {
  details: DetailRecords<Thing, Whole>
  id: string
  user: UserRecord
}

function FormAbout<Thing extends object, Whole extends Thing & Disputed>({ details, id, user }: Props<Thing, Whole>) {
  const dispatch = useAppDispatch()
  const detail = useDetail(details, id)
  if (!detail.data) return <LoadedPage request={detail} />
  return <DisputeForm about={detail.data} user={user} reload={() => dispatch(details.ask(id))} />
}
