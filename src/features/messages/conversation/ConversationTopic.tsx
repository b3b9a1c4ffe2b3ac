import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import { openInquiry } from '@/features/people/openInquiry'
import type { Inquiry, Seller } from '@/features/people/types'
import { useOpenStore } from '@/features/people/useOpenStore'
import { ProductThumb } from '@/features/product/ProductThumb'
import type { Product } from '@/features/product/types'
import { getAddressFromZipcode } from '@/toolkit/outside/places'
import { isGateOpen } from '@/core/session/rules'
import { colors } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { hasBusiness } from './partner'

interface Props {
  productId: string
  product?: Pick<Product, 'name' | 'media'>
  isLoading: boolean
  other: Seller | null
  /** Whether the product is the other party's. */
  isSeller: boolean
}

const picture = { width: 86, height: 64 }

/** What the conversation is about, and where the other party is. */
export function ConversationTopic({ productId, product, isLoading, other, isSeller }: Props) {
  const navigation = useNavigation()
  const place = usePlace(other?.zipcode)

  return (
    <Column
      ground="surface"
      padX={16}
      gap={8}
      style={{ paddingTop: 8, paddingBottom: 10, borderBottomWidth: 1, borderColor: colors.hairline }}
    >
      <Touch
        label={[product?.name ?? 'Product', place].filter(Boolean).join(', ')}
        onPress={() => navigation.navigate('productDetail', { product_id: productId })}
      >
        <Row gap={12}>
          {!product && isLoading ? (
            <Skeleton {...picture} radius={8} />
          ) : (
            <ProductThumb media={product?.media ?? []} size={picture.width} height={picture.height} />
          )}
          <Column fill gap={4}>
            <Text variant="title" lines={1}>
              {product?.name}
            </Text>
            <Row gap={4}>
              {place && <Icon name="map-pin" size={14} color="secondary" />}
              <Text variant="note" color="secondary" lines={1}>
                {place ?? ' '}
              </Text>
            </Row>
          </Column>
        </Row>
      </Touch>
      {other && hasBusiness(other) && <BusinessButtons business={other} productId={isSeller ? productId : undefined} />}
    </Column>
  )
}

/** An inquiry is about the product only if the business sells it. */
function BusinessButtons({ business, productId }: { business: Seller; productId?: string }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const openStore = useOpenStore()
  const takesInquiries = isGateOpen(useSettings(), 'contact_us', business.isPremium)
  const { user_id: seller_id } = business
  const inquiry: Inquiry = productId
    ? { isFrom: 'ProductDetail', seller_id, type_id: productId }
    : { isFrom: 'Profile', seller_id, type_id: seller_id }

  return (
    <Row gap={8}>
      {/* They stand under the name, as far as the screen is wide enough. */}
      <Column style={{ width: picture.width + 4, flexShrink: 1 }} />
      {takesInquiries && (
        <AppButton kind="smallOutline" label="Contact us" onPress={() => dispatch(openInquiry(inquiry, navigation))} />
      )}
      <AppButton kind="smallOutline" label="Business detail" onPress={() => openStore(seller_id)} />
    </Row>
  )
}

/** The town of a zip code, once it is known. */
function usePlace(zipcode?: string) {
  const [place, setPlace] = useState<string | null>(null)
  useEffect(() => {
    if (zipcode) void getAddressFromZipcode(zipcode).then(setPlace)
  }, [zipcode])
  return place
}
