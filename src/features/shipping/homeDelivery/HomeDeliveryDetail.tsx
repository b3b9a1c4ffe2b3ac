import { StackActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { DropOffComponent } from '@/features/orderRecord/DropOffComponent'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import type { Order } from '@/features/orderRecord/types'
import { PaymentRow } from '@/features/payments/PaymentRow'
import { paymentRule } from '@/features/payments/paymentRule'
import type { PaymentMeans } from '@/features/payments/types'
import { useEndFlow } from '@/navigation/useEndFlow'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { edge } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { changeHomeDelivery, resetHomeDelivery } from '../homeDeliverySlice'
import { amountToPay, isFree, mayAddDelivery } from '../rules/addedDelivery'
import { locationOf } from '../rules/addresses'
import type { HomeDeliveryDraft } from '../types'
import { addDelivery } from './addDelivery'
import { askAmount } from './askAmount'
import { OrderAmounts, OrderSummary } from './orderCards'

/** The checkout of a home delivery that is added to a pick-up order. */
export default function HomeDeliveryDetail({ route, navigation }: ScreenProps<'HomeDeliveryDetail'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const request = useDetail(orderDetails, route.params.order_id)
  // The slice is emptied while this screen is still sliding away.
  const [draft, setDraft] = useState(useAppSelector((state) => state.homeDelivery))
  const isPrepared = user && draft.deliveryAmount !== '' && draft.addressLine1 !== ''
  const order = isPrepared && request.data?.product ? request.data : null

  const askToExit = async () => {
    if (!(await askToConfirm('Exit Delivery ?', "You'll lose all progress you've made so far ?", ['Exit', 'Cancel'])))
      return
    navigation.dispatch(StackActions.pop(2))
    dispatch(resetHomeDelivery())
  }

  return (
    <Column fill ground="page">
      <HeaderBar
        title="Home Delivery Detail"
        hasLongTitle
        right={order && <IconButton icon="logout" label="Exit Delivery" onPress={askToExit} />}
      />
      {order ? (
        <Checkout
          order={order}
          draft={draft}
          onPriced={(deliveryAmount) => {
            setDraft({ ...draft, deliveryAmount })
            dispatch(changeHomeDelivery({ deliveryAmount }))
          }}
        />
      ) : (
        <Placeholder request={request} skeleton={<SkeletonRows />}>
          <StateNote kind="offline" />
        </Placeholder>
      )}
    </Column>
  )
}

interface Props {
  order: Order
  draft: HomeDeliveryDraft
  onPriced: (deliveryAmount: string) => void
}

function Checkout({ order, draft, onPriced }: Props) {
  const navigation = useNavigation()
  const endFlow = useEndFlow()
  const dispatch = useAppDispatch()
  const amount = amountToPay(draft)

  const showOrder = (message: string, type?: 'success') => () => {
    endFlow('BuyOrderDetail', { order_id: order.order_id })
    toast(message, { type })
  }
  const form = useForm<{ means: PaymentMeans | undefined }>({
    initial: { means: undefined },
    rules: ({ means }) => [[...paymentRule(means, amount), 'means']],
    send: async ({ means }) => {
      const outcome = await underLoader(dispatch(addDelivery(order, draft, means)))
      if (outcome.ok) return { next: showOrder('Home Delivery Added Successfully.', 'success') }
      if (outcome.failure) return outcome
      // The order may have been collected or cancelled, or its delivery may cost something else by now.
      const { data: latest } = await dispatch(orderDetails.ask(order.order_id))
      if (latest && !mayAddDelivery(latest)) return { next: showOrder(outcome.message ?? '') }
      const price = latest && (await askAmount(latest))
      if (price) onPriced(price)
      return outcome
    },
  })
  const confirm = async () => {
    if (await askToConfirm('Confirm Home Delivery ?', 'Confirm the order for home delivery.')) form.submit()
  }
  const showProduct = () =>
    navigation.navigate('productDetailViewOnly', { product_id: order.product_id, fromMakeOffer: true })

  return (
    <KeyboardPage pad={10} gap={10} footer={<FormBar label="Confirm Home Delivery" onPress={confirm} />}>
      <OrderSummary order={order} onProduct={showProduct} />

      <Card pad={edge} gap={4}>
        <Heading>Delivery Location:</Heading>
        <Text>{`${draft.name}, \n${locationOf(draft)}`}</Text>
      </Card>
      <DropOffComponent vendorId={order.vendor?.vendor_id} isSeller={false} />

      {isFree(draft) ? (
        <Card pad={edge} gap={4}>
          <Heading>Delivery Details :-</Heading>
          <LabelValue label="Delivery" value="Free" look="tag" />
        </Card>
      ) : (
        <Card pad={edge} gap={8}>
          <Heading>Pending Payment</Heading>
          <LabelValue label="Delivery Fee + Tax" value={`$ ${amount}`} />
          <PaymentRow {...form.field('means')} />
        </Card>
      )}

      <OrderAmounts order={order} />
    </KeyboardPage>
  )
}
