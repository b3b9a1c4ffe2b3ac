import { useNavigation } from '@react-navigation/native'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { openConversation } from '@/features/chat/openConversation'
import { AppButton, type AppButtonProps } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Row } from '@/toolkit/ui/layout/Box'
import { deliveryMethods } from '../rules/deliveryMethods'
import { isForSale, stockLeft } from '../rules/stock'
import type { ProductDetails } from '../types'
import { buyProduct, makeOffer } from './buyerActions'

/** The buttons under a product. The owner sees them as a buyer would, and is told why they do nothing. */
export function BuyerBar({ product }: { product: ProductDetails }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const user = useUser()
  const isDelivered = useAppSelector((state) => deliveryMethods(product, state.settings.settings).length > 0)
  const isToBeHad = isDelivered && stockLeft(product) > 0

  const ask = () => {
    if (!user) navigation.navigate('loginScreen')
    else if (user.user_id === product.user_id) toast('Cannot chat with yourself.')
    else openConversation({ productId: product.product_id, sellerId: product.user_id, buyerId: user.user_id })
  }

  return (
    <BottomBar gap={8}>
      <BarButton kind="dark" label="Ask" onPress={ask} />
      {isToBeHad && isForSale(product) && product.min_offer_amount !== '' && (
        <BarButton
          least={104}
          kind="dark"
          label="Make Offer"
          onPress={() => dispatch(makeOffer(product, navigation))}
        />
      )}
      {isToBeHad && <BarButton least={90} label="Buy Now" onPress={() => dispatch(buyProduct(product, navigation))} />}
    </BottomBar>
  )
}

/** The buttons are equally wide, unless a narrow phone would leave one less than the `least` that its label needs. */
const BarButton = ({ least, ...button }: AppButtonProps & { least?: number }) => (
  <Row fill style={{ minWidth: least }}>
    <AppButton fill {...button} />
  </Row>
)
