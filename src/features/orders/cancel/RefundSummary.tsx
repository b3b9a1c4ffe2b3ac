import { StackActions, useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { D2DDetails } from '@/features/doorToDoor/D2DDetails'
import { OrderPageSkeleton } from '@/features/orderRecord/OrderPageSkeleton'
import { isDoorToDoor } from '@/features/orderRecord/rules/orderStatus'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useWhenInFront } from '@/toolkit/forms/useWhenInFront'
import { plusTax, twoDecimals } from '@/toolkit/rules/money'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { CancelDeliveryNotes } from '../CancelDeliveryNotes'
import { OrderedItem } from '../OrderedItem'
import { breakDown } from './breakDown'
import type { RefundPlan } from './cancellation'
import { sendCancellation } from './sendCancellation'
import { useRefundPlan } from './useRefundPlan'

const titleOf = (isOnlyDelivery?: boolean) => (isOnlyDelivery ? 'Cancel Delivery' : 'Cancel & Refund')

/** The last step of cancelling an order or its delivery: what it comes to, and the button that sends it. */
export default function RefundSummary({ route }: ScreenProps<'CancelAndRedundStepTwo'>) {
  useLoginGate()
  const request = useRefundPlan(route.params)

  return (
    <Column fill ground="page">
      <HeaderBar title={titleOf(route.params.cancel_d2d)} />
      <LoadedPage request={request} skeleton={<OrderPageSkeleton />}>
        {(plan) => (
          <Column pad={10} gap={10}>
            <Text variant="header" weight="semiBold" style={{ marginHorizontal: 6, marginTop: 6 }}>
              Refund Break Down
            </Text>
            {plan.role === 'buyer' && (
              <MoneyCard title="Refund Details">
                <Column style={{ marginTop: 8 }}>
                  <OrderedItem order={plan.order} />
                </Column>
              </MoneyCard>
            )}
            {isDoorToDoor(plan.order) && (
              <>
                <Heading style={{ marginHorizontal: 6 }}>Door To Door Details</Heading>
                <D2DDetails order={plan.order} role={plan.role} />
              </>
            )}
            {breakDown(plan).map((section) => (
              <MoneyCard key={section.title} {...section} />
            ))}
          </Column>
        )}
      </LoadedPage>
      {request.data && <Buttons plan={request.data} />}
    </Column>
  )
}

/** The break-down's fee can lie below the screen's edge, so it is named here once more. */
const DeliveryQuestion = ({ order, cancelFee }: RefundPlan) => (
  <Column gap={12}>
    <Text variant="heading" weight="regular" align="center">
      Are you sure you want to cancel delivery ?
    </Text>
    {cancelFee !== 0 && (
      <Text align="center">{`Delivery Cancel Fee + Tax - ${twoDecimals(plusTax(cancelFee, order))}`}</Text>
    )}
    <CancelDeliveryNotes when="before" />
  </Column>
)

function Buttons({ plan }: { plan: RefundPlan }) {
  const { order, isOnlyDelivery } = plan
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const whenInFront = useWhenInFront()
  const returnToOrder = () => navigation.dispatch(StackActions.replace('BuyOrderDetail', { order_id: order.order_id }))

  const [send, isBusy] = useSubmit(async () => {
    if (await underLoader(dispatch(sendCancellation(plan)))) whenInFront(returnToOrder)
  })

  const refund = async () => {
    const question = isOnlyDelivery ? <DeliveryQuestion {...plan} /> : 'Are you sure you want to Cancel & Refund ?'
    if (await askToConfirm(titleOf(isOnlyDelivery), question, ['Yes', 'No'])) send()
  }
  const discard = async () => {
    if (await askToConfirm('Discard changes ', 'Are you sure you want to discard changes ?', ['Yes', 'No']))
      returnToOrder()
  }

  return (
    <BottomBar gap={8}>
      <AppButton fill kind="secondary" label="Back" disabled={isBusy} onPress={() => navigation.goBack()} />
      <AppButton fill kind="secondary" label="Discard" disabled={isBusy} onPress={discard} />
      <AppButton fill label="Refund" busy={isBusy} onPress={refund} />
    </BottomBar>
  )
}
