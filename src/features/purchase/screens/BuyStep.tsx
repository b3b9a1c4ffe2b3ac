import type { ScreenProps } from '@/navigation/routes'
import { PurchaseForm } from '../PurchaseForm'

/** The step between a product's page and the checkout. */
export default function BuyStep({ route }: ScreenProps<'productDetail2Screen'>) {
  return <PurchaseForm productId={route.params.product_id} />
}
