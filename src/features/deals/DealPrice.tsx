import { Text } from '@/toolkit/ui/text/Text'
import { OptionPrice } from './OptionPrice'
import { serviceType } from './rules/codes'
import { couponText } from './rules/offerTexts'
import type { OfferFields } from './types'

interface Props {
  /** See `readOffer`. */
  offer: OfferFields
  /** In the feed a price stands by itself; on a deal's card it is the one that they begin with. */
  place?: 'card' | 'feed'
}

/** The price line of a deal: its first option, or what its coupon takes off. A plain offer has none. */
export function DealPrice({ offer, place = 'card' }: Props) {
  if (offer.service_type === serviceType.coupon) {
    return <Text variant="title" color="good">{`${couponText(offer)} coupon code`}</Text>
  }
  const option = offer.service_type === serviceType.voucher && offer.option && offer.option[0]
  if (!option) return null
  const { regular_price, buyer_amount, discount_percentage } = option
  return (
    <OptionPrice
      regular={regular_price}
      price={buyer_amount}
      discount={discount_percentage}
      {...(place === 'card' ? { before: 'From' } : { short: true })}
    />
  )
}
