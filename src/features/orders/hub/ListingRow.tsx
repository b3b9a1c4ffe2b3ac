import { useNavigation } from '@react-navigation/native'
import { configVicinora } from '@/core/config'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import { BoostButtons } from '@/features/boost/BoostButtons'
import type { Boosting } from '@/features/boost/useBoost'
import { openDoorToDoorListing } from '@/features/doorToDoor/openDoorToDoorListing'
import { OrderRow } from '@/features/orderRecord/OrderRow'
import { readDriver, readProduct } from '@/features/product/readProduct'
import { isListedDoorToDoor } from '@/features/product/rules/deliveryMethods'
import { productStatus } from '@/features/product/rules/productStatus'
import { isForSale, isSold } from '@/features/product/rules/stock'
import { shownPrice } from '@/features/product/rules/variants'
import { isOn } from '@/toolkit/rules/presence'
import { statusRow } from '@/toolkit/rules/statusRow'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Row } from '@/toolkit/ui/layout/Box'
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
  const product = readProduct(row)
  if (!product) return null
  const { product_id, name, media } = product
  const views = { icon: 'eye', text: row.view_log, label: `${row.view_log} views` } as const

  return (
    <OrderRow
      createdAt={row.create_at}
      title={name}
      media={media}
      amount={shownPrice(product)}
      facts={isOn(row.is_schedule) ? [views, { icon: 'clock', text: 'Scheduled' }] : [views]}
      status={statusRow(productStatus, product.product_status)}
      onPress={() => navigation.navigate('productDetail', { product_id, fromProfile: true })}
      corner={
        hasDrivers &&
        hasDoorToDoorSettings(row) && (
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
        {isForSale(product) && (
          <BoostButtons boosting={boosting} item={{ id: product_id, title: name, media: media[0] }} />
        )}
        <AppButton kind="smallOutline" label="Share with community" about={name} onPress={() => onShare(product_id)} />
      </Row>
    </OrderRow>
  )
}

/** The extra by which a category allows door-to-door delivery. */
const doorToDoorExtra = '5'

const hasDoorToDoorSettings = (row: OwnListing) =>
  row.category_extra_attribute.some(({ id }) => id === doorToDoorExtra) ||
  (isListedDoorToDoor({ driver: readDriver(row) }) && !isSold(row))
