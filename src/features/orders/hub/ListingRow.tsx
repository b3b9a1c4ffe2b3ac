import { useNavigation } from '@react-navigation/native'
import { configVicinora } from '@/core/config'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import { BoostButtons } from '@/features/boost/BoostButtons'
import type { Boosting } from '@/features/boost/useBoost'
import { openDoorToDoorListing } from '@/features/doorToDoor/openDoorToDoorListing'
import { OrderRow } from '@/features/orderRecord/OrderRow'
import { productStatus } from '@/features/product/rules/productStatus'
import { isForSale } from '@/features/product/rules/stock'
import { shownPrice } from '@/features/product/rules/variants'
import { statusRow } from '@/toolkit/rules/statusRow'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { readListing } from './readListing'
import type { OwnListing } from './types'

interface Props {
  row: OwnListing
  boosting: Boosting
  onShare: (product_id: string) => void
}

/** One of the user's listings, with what they can do to sell it sooner. */
export function ListingRow({ row, boosting, onShare }: Props) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const hasDrivers = useSettings()?.hasDoorToDoor && configVicinora.vicinora_d2d_available
  const listing = readListing(row)
  if (!listing) return null
  const { product_id, name, media } = listing
  const views = { icon: 'eye', text: listing.views, label: `${listing.views} views` } as const

  return (
    <OrderRow
      createdAt={listing.createdAt}
      title={name}
      media={media}
      amount={shownPrice(listing)}
      facts={listing.isScheduled ? [views, { icon: 'clock', text: 'Scheduled' }] : [views]}
      status={statusRow(productStatus, listing.product_status)}
      onPress={() => navigation.navigate('productDetail', { product_id, fromProfile: true })}
      corner={
        hasDrivers &&
        listing.hasDoorToDoorSettings && (
          <IconButton
            icon="truck-delivery"
            size={24}
            color="secondary"
            label={`Door to door settings: ${name}`}
            onPress={() => dispatch(openDoorToDoorListing(product_id))}
          />
        )
      }
    >
      <Row gap={8} wrap>
        {isForSale(listing) && (
          <BoostButtons boosting={boosting} item={{ id: product_id, title: name, media: media[0] }} />
        )}
        <AppButton kind="smallOutline" label="Share with community" about={name} onPress={() => onShare(product_id)} />
      </Row>
    </OrderRow>
  )
}
