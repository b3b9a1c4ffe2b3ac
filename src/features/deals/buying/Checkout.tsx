import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import { PaymentRow } from '@/features/payments/PaymentRow'
import { paymentRule } from '@/features/payments/paymentRule'
import type { PaymentMeans } from '@/features/payments/types'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useEndFlow } from '@/navigation/useEndFlow'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { amountOf, costsMoney } from '@/toolkit/rules/money'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MoneyRows } from '@/toolkit/ui/layout/MoneyRows'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { dealDetails } from '../dealDetails'
import { dealKind } from '../dealKind'
import { OptionPrice } from '../OptionPrice'
import { getQuote } from '../requests'
import type { DealQuote, QuoteLine } from '../types'
import { placeOrder } from './placeOrder'
import { SmallPrint } from './SmallPrint'

type Props = ScreenProps<'ConfirmDeals'>

/** Their place among the lists of deals. */
const boughtDeals = 2

/** The last look at the chosen vouchers, and their payment. */
export default function Checkout(props: Props) {
  return useLoginGate() && <Order {...props} />
}

function Order({ route }: Props) {
  const { deals_id, option_id1: chosen } = route.params
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  usePreloadedHelp()

  const sel_option = JSON.stringify(chosen.map(({ id, qty }) => ({ option_id: id, quantity: qty })))
  const request = useRequest(() => getQuote({ deals_id, sel_option }), `quote ${deals_id} ${sel_option}`, {
    reloadsOnReturn: true,
  })
  // An order without an answer may have been placed. It can be sent again as it was, even if nothing is left by now.
  const [unanswered, setUnanswered] = useState<{ sel_option: string; quote: DealQuote }>()
  // A price that could not be confirmed is none: nothing else is ordered by it.
  const confirmed = request.state === 'done' ? request.data : null
  const quote = unanswered?.sel_option === sel_option ? unanswered.quote : confirmed
  const isFree = quote !== null && !costsMoney(quote.pay_amount)
  const applePay = useApplePay(deals_id, quote)

  // What can't be had leaves nothing to lose.
  useDiscardGuard(quote !== null || !request.refusal, {
    title: 'Exit Checkout',
    text: "You'll lose all progress you've made so far.",
    answers: ['Exit', 'Cancel'],
  })

  const form = useForm({
    initial: { means: undefined as PaymentMeans | undefined },
    rules: ({ means }) => [[...paymentRule(means, quote?.pay_amount ?? ''), 'means']],
    toastOptions: { type: 'warning' },
    send: async ({ means }, set) => {
      if (!quote) return
      const { ok, data, failure } = await underLoader(dispatch(placeOrder(quote, chosen, means)))
      // The checkout gives way to the purchase, so that no Back leads to sending it again.
      if (data?.order_id) return { next: () => RootNavigation.replace('BuyDealsDetail', { deals_id: data.order_id }) }
      // The status alone says that it is bought.
      if (ok) return { next: () => endFlow('DealsList', { jumpTo: boughtDeals }) }
      setUnanswered(failure && { sel_option, quote })
      // There may be another price now, or no voucher left.
      if (!failure) request.reload()
      // Apple's token is good for one attempt: from now on it fits no amount.
      if (means?.kind === 'applePay') set({ means: { ...means, amount: '' } })
      return { ok: false }
    },
  })

  return (
    <Column fill ground="page">
      <HeaderBar title="Review your order" />
      <KeyboardPage
        gap={10}
        footer={<FormBar label="Place Order" busy={form.isBusy} disabled={!quote} onPress={form.submit} />}
      >
        {quote ? <Summary quote={quote} /> : <RecordPlaceholder request={request} picture={dealKind.picture} />}
        <Card pad={edge} gap={16}>
          {!isFree && <PaymentRow {...form.field('means')} applePay={applePay} />}
          <SmallPrint />
        </Card>
      </KeyboardPage>
    </Column>
  )
}

/** What Apple's sheet shows. There is none to show before the price is known. */
function useApplePay(deals_id: string, quote: DealQuote | null) {
  const name = useAppSelector((state) => dealDetails.findPreview(state, deals_id)?.deals_name) ?? 'Deal'
  return quote ? { lines: [{ label: name, amount: quote.pay_amount }], total: quote.pay_amount } : undefined
}

function Summary({ quote }: { quote: DealQuote }) {
  const { data: lines, total_quantity, total_amount, total_save_amount, pay_amount } = quote
  return (
    <>
      <Card padX={edge} padY={4}>
        {lines.map((line, place) => (
          <Column key={place}>
            {place > 0 && <Divider />}
            <Line line={line} />
          </Column>
        ))}
      </Card>
      <Card pad={edge}>
        <MoneyRows
          rows={[
            { label: 'Quantity', value: total_quantity },
            { label: `Price x ${total_quantity}`, amount: total_amount },
            amountOf(total_save_amount) > 0 && { label: 'You Saved', amount: total_save_amount },
          ]}
          total={{ label: 'Pay Amount', amount: pay_amount }}
        />
      </Card>
    </>
  )
}

const Line = ({ line }: { line: QuoteLine }) => (
  <Touch
    label={`${line.option_title}, Quantity : ${line.buyer_quantity}, $${line.buyer_paid_amount}`}
    // Above the checkout: the page of the deal lies below it, and going back there would give it up unasked.
    onPress={() => RootNavigation.push('DealsDetails', { deals_id: line.deals_id })}
  >
    <Row gap={12} padY={12}>
      <Column fill gap={4}>
        <Text variant="heading">{line.option_title}</Text>
        <Text color="secondary">{`Quantity : ${line.buyer_quantity}`}</Text>
        <OptionPrice regular={line.reg_amount} price={line.buyer_paid_amount} discount={line.discount_percentage} />
      </Column>
      <Icon name="chevron-right" size={18} color="placeholder" />
    </Row>
  </Touch>
)
