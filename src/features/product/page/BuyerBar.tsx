import { useNavigation } from '@react-navigation/native'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { openConversation } from '@/features/chat/openConversation'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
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
      <AppButton fill kind="dark" label="Ask" onPress={ask} />
      {isToBeHad && isForSale(product) && product.min_offer_amount !== '' && (
        <AppButton fill kind="dark" label="Make Offer" onPress={() => dispatch(makeOffer(product, navigation))} />
      )}
      {isToBeHad && <AppButton fill label="Buy Now" onPress={() => dispatch(buyProduct(product, navigation))} />}
    </BottomBar>
  )
}
