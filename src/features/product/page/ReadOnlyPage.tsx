import { useUser } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { edge } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Gallery } from '@/toolkit/ui/media/Gallery'
import { usePictureHeight } from '@/toolkit/ui/media/PictureSheet'
import { OwnerMenu } from '../OwnerMenu'
import { productDetails } from '../productDetails'
import { ShareAndLike } from '../ShareAndLike'
import { About } from './About'
import { ProductLoading } from './ProductLoading'
import { SellerSection } from './SellerSection'
import { Variations } from './Variations'
import { WaysToGetIt } from './WaysToGetIt'

/** A product for looking at: no buying, offering or reviewing. */
export default function ReadOnlyPage({ navigation, route }: ScreenProps<'productDetailViewOnly'>) {
  const { product_id, fromProfile, fromMakeOffer } = route.params
  const detail = useDetail(productDetails, product_id)
  const user = useUser()
  const pictureHeight = usePictureHeight(275)
  const own = detail.data?.user_id === user?.user_id ? detail.data : null

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Detail"
        right={
          <Row gap={24}>
            <ShareAndLike productId={product_id} link={detail.data?.sharable_link} hideLike={own !== null} />
            {own && fromProfile && <OwnerMenu product={own} />}
          </Row>
        }
      />

      <LoadedPage request={detail} skeleton={<ProductLoading />}>
        {(product) => (
          <>
            <Gallery media={product.media} height={pictureHeight} />
            <Column pad={edge}>
              <About product={product} withAttributes />
              <Variations variants={product.variants} withStock={own !== null} />
              <WaysToGetIt product={product} />
              {!fromProfile && <SellerSection product={product} />}
            </Column>
          </>
        )}
      </LoadedPage>

      {fromMakeOffer && <FormBar label="Go Back" onPress={() => navigation.goBack()} />}
    </Column>
  )
}
