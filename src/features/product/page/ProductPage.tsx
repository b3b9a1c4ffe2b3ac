import { StyleSheet } from 'react-native'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { DrawnNext } from '@/toolkit/screens/DrawnNext'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { mayRetry } from '@/toolkit/screens/loader'
import { useDetail } from '@/toolkit/screens/useDetail'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PicturePage } from '@/toolkit/ui/layout/PicturePage'
import { PictureSheet } from '@/toolkit/ui/media/PictureSheet'
import { usePendingOffer } from '../ownOffers'
import { productDetails } from '../productDetails'
import { AddReview } from '../reviews/AddReview'
import { CustomerReviews } from '../reviews/CustomerReviews'
import { useReviews } from '../reviews/useReviews'
import { isSold } from '../rules/stock'
import { loadWishlist } from '../wishlist'
import { About } from './About'
import { BuyerBar } from './BuyerBar'
import { ProductLoading } from './ProductLoading'
import { PurchaseProtection } from './PurchaseProtection'
import { SellerSection } from './SellerSection'
import { TopButtons } from './TopButtons'
import { useProductVisit } from './useProductVisit'
import { WaysToGetIt } from './WaysToGetIt'

/** One product in full, with all that a buyer and its owner can do with it. */
export default function ProductPage({ route, navigation }: ScreenProps<'productDetail'>) {
  const { product_id, fromProfile } = route.params
  const dispatch = useAppDispatch()
  const detail = useDetail(productDetails, product_id)
  const reviews = useReviews(product_id)
  const pendingOffer = usePendingOffer(product_id)
  useProductVisit(product_id, detail)

  const forBuyers = detail.data && !fromProfile && !isSold(detail.data) ? detail.data : null

  // What is for members only is hidden from guests, like what is gone.
  const user = useUser()
  const mayBeForMembers = !user && detail.state === 'failed' && !mayRetry(detail)
  const refusalText = mayBeForMembers ? 'This is no longer available, or only for members.' : undefined

  const reload = () => {
    detail.reload()
    reviews.reload()
    if (user) void dispatch(loadWishlist())
  }

  return (
    // The key makes it a new screen when the product arrives, which moves the focus on to the product's name.
    <PicturePage key={detail.data ? 'product' : 'waiting'}>
      {!detail.data && <HeaderBar title="Product" />}

      <LoadedPage request={{ ...detail, refusalText, reload }} skeleton={<ProductLoading />}>
        {(product) => (
          <PictureSheet media={product.media} buttons={<TopButtons product={product} />} style={styles.sheet}>
            <About product={product} />
            <DrawnNext>
              <WaysToGetIt product={product} />
              <PurchaseProtection product={product} />
              {forBuyers && <SellerSection product={product} />}
              {forBuyers && <CustomerReviews reviews={reviews.list} />}
              <AddReview productName={product.name} send={reviews.add} />
            </DrawnNext>
          </PictureSheet>
        )}
      </LoadedPage>

      {mayBeForMembers && (
        <BottomBar>
          <AppButton fill label="Log in" onPress={() => navigation.navigate('loginScreen')} />
        </BottomBar>
      )}
      {forBuyers && <BuyerBar product={forBuyers} pendingOffer={pendingOffer} />}
    </PicturePage>
  )
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 25, borderTopLeftRadius: 30, borderTopRightRadius: 30 },
})
