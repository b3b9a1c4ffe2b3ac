import { PurchaseForm } from '@/features/purchase/PurchaseForm'
import type { ScreenProps } from '@/navigation/routes'

/** Prepares an offer, which the checkout then sends. */
export default function MakeOffer({ route }: ScreenProps<'MakeOffer'>) {
  return <PurchaseForm productId={route.params.product_id} fromOffer />
}
