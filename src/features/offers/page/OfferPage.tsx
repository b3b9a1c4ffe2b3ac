import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import { DropOffComponent } from '@/features/orderRecord/DropOffComponent'
import { HomeAddress } from '@/features/orderRecord/HomeAddress'
import { OrderPageSkeleton } from '@/features/orderRecord/OrderPageSkeleton'
import { shownPlaces } from '@/features/orderRecord/rules/orderRules'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import { otherRole, roleIn } from '@/features/orderRecord/rules/roles'
import { SellerCard } from '@/features/people/SellerCard'
import type { ScreenProps } from '@/navigation/routes'
import { PullToReload } from '@/toolkit/lists/PullToReload'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import type { Loading } from '@/toolkit/screens/useLoader'
import { edge } from '@/toolkit/theme/tokens'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { offerDetails } from '../offerDetails'
import { offerMoney } from '../offerMoney'
import { isPending } from '../rules/offerState'
import type { Offer } from '../types'
import { DriverCards } from './DriverCards'
import { OfferButtons } from './OfferButtons'
import { HelpRow, ProductCard, RejectReason, ShippingCard, Summary } from './OfferCards'
import { SellersCardAndMobile } from './SellersCardAndMobile'
import { useAcceptance } from './useAcceptance'

/** One offer, for its buyer or its seller, with what each of them can do about it. */
export default function OfferPage({ route }: ScreenProps<'OfferDetail'>) {
  return useLoginGate() && <Page {...route.params} />
}

function Page({ offer_id, fromOffer = false }: ScreenProps<'OfferDetail'>['route']['params']) {
  const detail = useDetail(offerDetails, offer_id, { followsPushes: true })
  usePreloadedHelp()

  return (
    <Column fill ground="page">
      <HeaderBar title="Offer Detail" />
      {detail.data ? (
        <Loaded offer={detail.data} request={detail} fromOffer={fromOffer} />
      ) : (
        <LoadedPage request={detail} skeleton={<OrderPageSkeleton />} />
      )}
    </Column>
  )
}

function Loaded({ offer, request, fromOffer }: { offer: Offer; request: Loading; fromOffer: boolean }) {
  const role = roleIn(offer, useUser()?.user_id) ?? 'buyer'
  const isSeller = role === 'seller'
  const places = shownPlaces(offer, role)
  const acceptance = useAcceptance(offer)
  const answering = isSeller && isPending(offer) ? acceptance : undefined

  return (
    <KeyboardPage
      pad={10}
      gap={10}
      refreshControl={<PullToReload busy={request.isReloading} onPull={request.reload} />}
      footer={fromOffer && <OfferButtons offer={offer} role={role} onAccept={acceptance.submit} />}
    >
      <ProductCard offer={offer} showsStatus={fromOffer} />
      <HelpRow />
      <Summary offer={offer} role={role} />
      {hasDriver(offer) && <DriverCards offer={offer} role={role} form={answering} />}
      <RejectReason offer={offer} role={role} />
      <ShippingCard offer={offer} />
      {places.homeAddress && <HomeAddress order={offer} />}
      {places.dropOff && <DropOffComponent vendorId={offer.vendor_id} isSeller={isSeller} />}
      {answering && <SellersCardAndMobile offer={offer} form={answering} />}

      <Card pad={edge}>
        <SellerCard page="offer" seller={offer[otherRole(role)]} isBuyer={isSeller} itemId={offer.product_id} />
      </Card>
      <MoneyCard title="Order" {...offerMoney(offer, role)} />
    </KeyboardPage>
  )
}
