import { useLoginGate } from '@/features/accounts/useLoginGate'
import { DeliveryDetails } from '@/features/delivery/DeliveryDetails'
import { readItems } from '@/features/delivery/rules/items'
import { OrderPageSkeleton } from '@/features/orderRecord/OrderPageSkeleton'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail, type Detail } from '@/toolkit/screens/useDetail'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { deliveryDetails } from '../openDelivery'
import { deliveryBlocks } from '../rules/deliveryBlocks'
import { deliveryMoney } from '../rules/deliveryMoney'
import type { DeliveryOrderRecord } from '../types'
import { DeliveryFacts } from './DeliveryFacts'
import { cancelFeeRow, paidRows } from './paidRows'
import { useDeliveryCancelling } from './useDeliveryCancelling'

export default function CancelDelivery({ route }: ScreenProps<'OnDemandDeliveryCancelDelivery'>) {
  useLoginGate()
  const detail = useDetail(deliveryDetails, route.params.delivery_order_id)
  return (
    <Column fill ground="page">
      <HeaderBar title="Cancel Delivery" />
      {detail.data ? (
        <Cancellation delivery={detail.data} detail={detail} />
      ) : (
        <LoadedPage request={detail} skeleton={<OrderPageSkeleton />} />
      )}
    </Column>
  )
}

interface Props {
  delivery: DeliveryOrderRecord
  detail: Detail<DeliveryOrderRecord, DeliveryOrderRecord>
}

function Cancellation({ delivery, detail }: Props) {
  const { fee, cancel, isBusy } = useDeliveryCancelling(delivery)
  const { miles, charge, tax, tip, paid } = paidRows(delivery)
  const refund = fee === null ? { value: '–' } : { amount: deliveryMoney(delivery, fee).refund }

  return (
    <>
      <LoadedPage request={detail}>
        {() => (
          <Column pad={10} gap={10}>
            <DeliveryFacts delivery={delivery} />
            <MoneyCard
              title="Refund Details"
              rows={[miles, charge, tax, tip, paid, cancelFeeRow(fee)]}
              total={{ label: 'Refund Amount', ...refund }}
            />
            <DeliveryDetails blocks={deliveryBlocks(delivery, readItems(delivery.items))} />
          </Column>
        )}
      </LoadedPage>
      <FormBar kind="destructive" label="Cancel & Refund" busy={isBusy} onPress={() => cancel()} />
    </>
  )
}
