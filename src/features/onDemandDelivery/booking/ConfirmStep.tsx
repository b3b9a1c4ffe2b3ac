import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { DeliveryDetails } from '@/features/delivery/DeliveryDetails'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import { PaymentRow } from '@/features/payments/PaymentRow'
import { paymentRule } from '@/features/payments/paymentRule'
import type { PaymentMeans } from '@/features/payments/types'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { edge } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { Icon } from '@/toolkit/ui/text/Icon'
import { showChangedDelivery } from '../booked/showChangedDelivery'
import { chooseMeans } from '../bookingSlice'
import { bookingForm } from '../rules/bookingForm'
import { deliveryName } from '../rules/bookingRules'
import { deliveryBlocks } from '../rules/deliveryBlocks'
import { deliveryMoney } from '../rules/deliveryMoney'
import { bookDelivery } from './bookDelivery'
import { askToSave } from './leaveBooking'
import { useBooking } from './useBooking'

const confirm = () => askToConfirm('Confirm Delivery', 'Confirm your delivery ?')

export default function ConfirmStep(_: ScreenProps<'OnDemandDeliveryConfirm'>) {
  const dispatch = useAppDispatch()
  const [draft] = useBooking((kept) => kept.ODDCharges && kept.ODDDeliveryTime)
  const booking = bookingForm(draft)
  const { taxAmount, total } = deliveryMoney(booking)
  usePreloadedHelp()

  const chosen = useAppSelector((state) => state.bookingMeans)
  const card = draft.ODDSelectedCardDetails
  // Of a booking that is taken up again, the saved card is all that is left.
  const means: PaymentMeans | undefined = chosen ?? (card ? { kind: 'saved', card } : undefined)

  const show = (id: string | undefined) => dispatch(showChangedDelivery(id))
  const form = useForm({
    draft: { means },
    onChange: (changes) => dispatch(chooseMeans(changes.means)),
    rules: ({ means }) => [[...paymentRule(means, total), 'means']],
    toastOptions: { type: 'warning' },
    send: async ({ means }) => ((await confirm()) ? underLoader(dispatch(bookDelivery(means, show))) : undefined),
  })

  const tax = { label: 'Tax', amount: taxAmount }
  const applePay = { lines: [{ label: deliveryName, amount: booking.delivery_charge }, tax], total }

  return (
    <Column fill ground="page">
      <HeaderBar
        title="Confirm Delivery"
        right={<IconButton icon="x" label="Exit" onPress={() => dispatch(askToSave)} />}
      />
      <KeyboardPage
        pad={10}
        gap={10}
        footer={<FormBar label="Confirm & Checkout" busy={form.isBusy} onPress={form.submit} />}
      >
        <MoneyCard
          title={deliveryName}
          rows={[
            { label: 'Miles', value: `${booking.miles} mi` },
            { label: 'Delivery Charge', amount: booking.delivery_charge },
            booking.tax ? tax : { note: '* Tax will be added after adding your shipping/pick up address.' },
          ]}
          total={{ label: 'Pay Amount', amount: total }}
        >
          <PaymentRow {...form.field('means')} remember applePay={applePay} />
        </MoneyCard>
        <DeliveryDetails blocks={deliveryBlocks(booking, draft.items)} />
        <Card pad={edge} gap={24}>
          <Row gap={8}>
            <Icon name="shield-check" size={20} color="action" />
            <Column fill>
              <HelpLink
                label="On Demand Delivery and payment protection guaranteed"
                id={HELP_PAGE_IDS.ON_DEMAND_DELIVERY_and_PAYMENT_PROTECTION_GUARANTEED}
              />
            </Column>
          </Row>
          <HelpLink label="Delivery Terms of Service" id={HELP_PAGE_IDS.DELIVERY_TERMS_OF_SERVICES} />
          <HelpLink label="F.A.Q." id={HELP_PAGE_IDS.FAQ_ON_DEMAND_DELIVERY} />
        </Card>
      </KeyboardPage>
    </Column>
  )
}

function HelpLink({ id, label }: { id: string; label: string }) {
  const { isPublished, open } = useHelpPage(id)
  return <TextLink label={label} onPress={() => isPublished && open()} />
}
