import { useChanged } from '@/core/store/useChanged'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { SellerCard } from '@/features/people/SellerCard'
import type { ScreenProps } from '@/navigation/routes'
import { formatDay } from '@/toolkit/rules/dates'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { colors } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MoneyRows } from '@/toolkit/ui/layout/MoneyRows'
import { PicturePage } from '@/toolkit/ui/layout/PicturePage'
import { Section } from '@/toolkit/ui/layout/Section'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'
import { dealKind } from '../dealKind'
import { DealFrame } from '../page/DealFrame'
import { DealLoading } from '../page/DealLoading'
import { AboutBusiness, Description, Policy } from '../page/DealTexts'
import { useDealRecord } from '../page/useDealRecord'
import { purchaseDetails } from '../purchaseDetails'
import type { BoughtOption, PurchaseDetails } from '../types'
import { CancellationPolicy } from './CancellationPolicy'
import { CancelControl } from './CancelControl'
import { RedeemBar } from './RedeemBar'

/** What the user has bought of a deal: to redeem it, or to give it back in the first days. */
export default function PurchasePage({ route }: ScreenProps<'BuyDealsDetail'>) {
  return useLoginGate('above') && <LoadedPurchase opened={route.params} />
}

function LoadedPurchase({ opened }: { opened: { deals_id: string } }) {
  const detail = useDealRecord(purchaseDetails, opened.deals_id, opened)
  return (
    // The key makes it a new screen when the purchase arrives, which moves the focus on to its heading.
    <PicturePage key={detail.data ? 'purchase' : 'waiting'}>
      {!detail.data && <HeaderBar title="Your Items" />}
      <LoadedPage request={detail} skeleton={<DealLoading />}>
        {(purchase) => <Purchase purchase={purchase} />}
      </LoadedPage>
      {detail.data?.isRedeemable && <RedeemBar purchase={detail.data} />}
    </PicturePage>
  )
}

function Purchase({ purchase }: { purchase: PurchaseDetails }) {
  const { deals_name, lines, order_no, order_date, quantity, pay_amount, category_name, deals_id } = purchase
  return (
    // The bookmark is that of the deal, wherever it was pressed.
    <DealFrame deal={useChanged(dealKind, purchase)}>
      <Row gap={12} style={{ paddingBottom: 16 }}>
        <Column fill gap={2}>
          <Text variant="header" accessibilityRole="header">
            Your Items
          </Text>
          {deals_name ? <Text variant="title">{deals_name}</Text> : null}
          {category_name ? <Text color="secondary">{category_name}</Text> : null}
        </Column>
        <CancelControl purchase={purchase} />
      </Row>
      {lines.map((line, place) => (
        <Section key={place}>
          <Line line={line} isCanceled={purchase.state === 'canceled'} />
        </Section>
      ))}
      <Section>
        <MoneyRows
          title="Price Details"
          rows={[
            !!order_no && { label: 'Order Id :-', value: order_no },
            { label: 'Order Date :-', value: formatDay(order_date) },
            { label: 'Quantity :-', value: quantity },
          ]}
          total={{ label: 'Pay Amount :-', amount: pay_amount }}
        />
      </Section>
      <Description html={purchase.description} />
      <Policy deal={purchase} />
      <AboutBusiness deal={purchase} />
      <CancellationPolicy />
      <Section>
        <SellerCard page="deal" seller={purchase.seller} itemId={deals_id} />
      </Section>
    </DealFrame>
  )
}

const lineBadges = {
  none: { label: 'Active', color: colors.action },
  some: { label: 'Partially Redeemed', color: colors.action },
  all: { label: 'Redeemed', color: colors.good },
}

function Line({ line, isCanceled }: { line: BoughtOption; isCanceled: boolean }) {
  const { option_name, quantity, buyer_amount, redeemed } = line
  return (
    <Row gap={12} align="start">
      <Column fill gap={4}>
        <Text variant="title" lines={3}>
          {option_name}
        </Text>
        <Text color="secondary">{`Quantity : ${quantity}`}</Text>
        <Price amount={buyer_amount} />
      </Column>
      {!isCanceled && <StatusBadge {...lineBadges[redeemed]} />}
    </Row>
  )
}
