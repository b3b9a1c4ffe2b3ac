import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { offlineToast } from '@/core/api/checkInternet'
import { toast } from '@/core/signals/overlays'
import { slot } from '@/core/slots'
import { useAppDispatch, useSettings, useUser } from '@/core/store/hooks'
import { openConversation } from '@/features/chat/openConversation'
import { openSubject } from '@/features/notifications/openSubject'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { loadedLater } from '@/toolkit/screens/loadedLater'
import { AppButton, type AppButtonProps } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Row } from '@/toolkit/ui/layout/Box'
import { deliveryMethods } from '../rules/deliveryMethods'
import { canBeBought, stockLeft } from '../rules/stock'
import type { ProductDetails } from '../types'
import { buyProduct, makeOffer, mayOfferByMessage } from './buyerActions'

interface Props {
  product: ProductDetails
  /** The id of the user's offer on it that waits for its answer. */
  pendingOffer: string | undefined
}

/** The buttons under a product. The owner sees them as a buyer would, and is told why they do nothing. */
export function BuyerBar({ product, pendingOffer }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const user = useUser()
  const settings = useSettings()
  const isDelivered = deliveryMethods(product, settings).length > 0
  const isToBeHad = isDelivered && stockLeft(product) > 0
  const takesOffers = isDelivered && canBeBought(product) && product.min_offer_amount !== ''

  const ask = () => {
    if (!user) navigation.navigate('loginScreen')
    else if (user.user_id === product.user_id) toast('Cannot chat with yourself.')
    else openConversation({ productId: product.product_id, sellerId: product.user_id, buyerId: user.user_id })
  }

  const offer = () =>
    dispatch(pendingOffer ? openSubject('offer', pendingOffer, navigation, 'list') : makeOffer(product, navigation))

  return (
    <BottomBar gap={8}>
      <BarButton kind="dark" label="Ask" onPress={ask} />
      {takesOffers && (
        <BarButton least={104} kind="dark" label={pendingOffer ? 'Your Offer' : 'Make Offer'} onPress={offer} />
      )}
      {settings && !isDelivered && canBeBought(product) && <OfferByMessage product={product} />}
      {isToBeHad && <BarButton least={90} label="Buy Now" onPress={() => dispatch(buyProduct(product, navigation))} />}
    </BottomBar>
  )
}

const MakeOfferMessage = loadedLater(
  () => slot('offerMessage')[0]!(),
  () => null,
)

/** Without a way of delivery there is no checkout, and an offer is a message to the seller. */
function OfferByMessage({ product }: { product: ProductDetails }) {
  const navigation = useNavigation()
  const user = useUser()
  const [isOpen, setOpen] = useState(false)

  const [open] = useSubmit(async () => {
    if (!mayOfferByMessage(product, user?.user_id, navigation)) return
    if (await MakeOfferMessage.load()) setOpen(true)
    else toast(offlineToast)
  })

  return (
    <>
      <BarButton label="Make Offer" onPress={open} />
      {isOpen && user && <MakeOfferMessage product={product} buyerId={user.user_id} onClosed={() => setOpen(false)} />}
    </>
  )
}

/**
 * The buttons are equally wide, unless a narrow phone would leave one less than the `least` that its label needs. They shrink
 * to that: phones would give one that grows its `least` on top of its share.
 */
const BarButton = ({ least, ...button }: AppButtonProps & { least?: number }) => (
  <Row style={{ width: '100%', flexShrink: 1, minWidth: least }}>
    <AppButton fill {...button} />
  </Row>
)
