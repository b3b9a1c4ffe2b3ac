import { noLongerAvailable } from '@/core/store/detailRecords'
import { useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { productDetails } from '@/features/product/productDetails'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { ShippingForm } from './ShippingForm'

const gone = <StateNote kind="refused" text={noLongerAvailable} />

/** Where the parcel of the purchase in `buyNow` shall go. */
export default function AddShippingDetails({ route }: ScreenProps<'addShippingDetails'>) {
  const user = useLoginGate()
  const productId = useAppSelector(({ buyNow }) => buyNow.product_id)
  return (
    <Column fill ground="surface">
      <HeaderBar title="Shipping Address" />
      {user && productId ? <Loaded productId={productId} fromOffer={route.params?.fromOffer ?? false} /> : gone}
    </Column>
  )
}

function Loaded({ productId, fromOffer }: { productId: string; fromOffer: boolean }) {
  const request = useDetail(productDetails, productId)
  if (request.data) return <ShippingForm product={request.data} fromOffer={fromOffer} />
  return <RecordPlaceholder request={request} />
}
