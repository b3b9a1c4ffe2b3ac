import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { OrderRow, orderRowSkeleton } from '@/features/orderRecord/OrderRow'
import { List } from '@/toolkit/lists/List'
import { mediaOf } from '@/toolkit/rules/media'
import { statusRow } from '@/toolkit/rules/statusRow'
import type { HubScrolling } from '@/toolkit/screens/TabHub'
import { AppImages } from '@/toolkit/theme/images'
import { listedAmount } from './offerMoney'
import { openOffer } from './openOffer'
import { offerStatus } from './rules/offerStatus'
import type { OfferRow } from './types'
import { useOfferList } from './useOfferList'

export const YourOffersTab = (scrolling: HubScrolling) => (
  <List
    {...scrolling}
    list={useOfferList()}
    layout="cards"
    empty={{ picture: AppImages.noOffers, text: 'No Products To Display' }}
    skeleton={orderRowSkeleton}
  >
    {drawRow}
  </List>
)

const drawRow = (offer: OfferRow) => <ListedOffer offer={offer} />

function ListedOffer({ offer }: { offer: OfferRow }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const user = useUser()
  return (
    <OrderRow
      createdAt={offer.create_at}
      title={offer.product_name}
      media={mediaOf(offer)}
      amount={listedAmount(offer, user?.user_id)}
      status={statusRow(offerStatus, offer.offer_status)}
      onPress={() => dispatch(openOffer(offer.offer_id, navigation))}
    />
  )
}
