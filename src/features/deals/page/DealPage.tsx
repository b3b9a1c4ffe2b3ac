import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { SellerCard } from '@/features/people/SellerCard'
import type { ScreenProps } from '@/navigation/routes'
import { PullToReload } from '@/toolkit/lists/PullToReload'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useNow } from '@/toolkit/screens/useNow'
import type { Detail } from '@/toolkit/screens/useDetail'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PicturePage } from '@/toolkit/ui/layout/PicturePage'
import { Section } from '@/toolkit/ui/layout/Section'
import { Text } from '@/toolkit/ui/text/Text'
import { dealDetails } from '../dealDetails'
import { serviceType } from '../rules/codes'
import { whyClosed } from '../rules/dealDays'
import type { Deal, DealDetails } from '../types'
import { Coupon } from './Coupon'
import { DealFrame } from './DealFrame'
import { DealLoading } from './DealLoading'
import { AboutBusiness, CompanyWebsite, Description, Policy } from './DealTexts'
import { OptionList } from './OptionList'
import { OwnerBar } from './OwnerBar'
import { RedeemButton } from './RedeemButton'
import { useChosenOptions } from './useChosenOptions'
import { useDealRecord } from './useDealRecord'
import { WhereToGo } from './WhereToGo'

/** One deal in full: to buy vouchers of, or to use on the spot. */
export default function DealPage({ route }: ScreenProps<'DealsDetails'>) {
  return useLoginGate('above') && <LoadedDeal opened={route.params} />
}

function LoadedDeal({ opened }: { opened: { deals_id: string } }) {
  const detail = useDealRecord(dealDetails, opened.deals_id, opened)
  if (detail.data) return <Page deal={detail.data} detail={detail} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={detail.preview?.deals_name ?? 'Deal'} />
      <LoadedPage request={detail} skeleton={<DealLoading />} />
    </Column>
  )
}

function Page({ deal, detail }: { deal: DealDetails; detail: Detail<Deal, DealDetails> }) {
  const user = useUser()
  const choice = useChosenOptions(deal)
  const { offer, deals_name, category_name, highlight_text, options, seller } = deal
  const isOwner = user?.user_id === deal.user_id
  const isVoucher = offer.service_type === serviceType.voucher
  // The page may be open for longer than the deal lasts.
  const closed = whyClosed(deal, useNow()) ?? deal.unsold

  return (
    <PicturePage>
      {/* It can bring the options into view. */}
      <KeyboardPage pad={0} gap={0} refreshControl={<PullToReload busy={detail.isReloading} onPull={detail.reload} />}>
        <DealFrame deal={deal}>
          <Row gap={12} style={{ paddingBottom: 16 }}>
            <Column fill gap={2}>
              <Text variant="header" accessibilityRole="header">
                {deals_name}
              </Text>
              <Text color="secondary">{category_name}</Text>
            </Column>
            {!isOwner && !isVoucher && <RedeemButton deal={deal} />}
          </Row>
          {offer.service_type === serviceType.coupon && <Coupon deal={deal} />}
          <WhereToGo deal={deal} />
          {highlight_text ? (
            <Section title="Highlights">
              <Text>{highlight_text}</Text>
            </Section>
          ) : null}
          <Description html={deal.description} />
          <AboutBusiness deal={deal} />
          <CompanyWebsite link={deal.business_website} />
          {options.length > 0 && <OptionList deal={deal} choice={choice} />}
          <Section>
            <SellerCard page="deal" seller={seller} itemId={deal.deals_id} />
          </Section>
          {isVoucher && <Policy deal={deal} />}
        </DealFrame>
      </KeyboardPage>
      {isOwner && <OwnerBar deal={deal} />}
      {isVoucher &&
        !isOwner &&
        (closed ? <ClosedBar reason={closed} /> : <FormBar label="Buy Now" onPress={choice.buy} />)}
    </PicturePage>
  )
}

/** Stands where the way to the checkout would be. */
const ClosedBar = ({ reason }: { reason: string }) => (
  <BottomBar>
    <Column fill>
      <Text variant="title" color="secondary" align="center">
        {reason}
      </Text>
    </Column>
  </BottomBar>
)
