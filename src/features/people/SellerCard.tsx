import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useSettings, useUser } from '@/core/store/hooks'
import { isGateOpen } from '@/core/session/rules'
import type { Loading } from '@/toolkit/screens/useLoader'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { ContactLines } from './ContactLines'
import { FollowButton } from './FollowButton'
import { hasLeft } from './hasLeft'
import { openInquiry } from './openInquiry'
import { PersonRow } from './PersonRow'
import type { Inquiry, Seller } from './types'
import { useOpenStore } from './useOpenStore'

interface Variant {
  title?: string
  storeLink?: string
  /** Offers "Contact us", for an inquiry of this kind. */
  isFrom?: Inquiry['isFrom']
  /** Shows the business's address, web site, phone and hours. */
  hasLines?: boolean
}

const variants = {
  product: { isFrom: 'ProductDetail', hasLines: true },
  offer: { isFrom: 'ProductDetail', hasLines: true },
  order: {},
  deal: { storeLink: 'Commercial Profile', isFrom: 'DealDetail', hasLines: true },
  event: { title: 'Host Information', isFrom: 'EventDetail' },
  job: { title: 'Job Poster' },
} satisfies Record<string, Variant>

const ofBuyer: Variant = { title: 'Buyer Information' }

interface Props {
  /** The kind of page that the card stands on. */
  page: keyof typeof variants
  /** Null while they load. */
  seller: Seller | null | undefined
  /** Of a person who is loaded for this card alone: a failure shows there. */
  request?: Loading
  /** The id of the product, deal, event or job. */
  itemId: string
  /** The seller looks at an offer or order, so the person shown is its buyer. */
  isBuyer?: boolean
}

/** The other party on the page of a thing: who they are, following them, their store and the ways to reach them. */
export function SellerCard({ page, seller, request, itemId, isBuyer }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const user = useUser()
  const openStore = useOpenStore()
  // On the smallest phones, and inside a card, the pill would leave no room for the name.
  const isNarrow = useIsNarrow() || page === 'order' || page === 'offer'
  const showsContact = isGateOpen(useSettings(), 'contact_us', !!seller?.isPremium)

  if (!seller) {
    return (
      <Column gap={4} padY={32} align="center">
        {!request || request.state === 'loading' ? (
          <Spinner size="large" />
        ) : (
          <>
            <Text align="center">{request.refusal ?? 'This profile could not be loaded.'}</Text>
            <AppButton kind="text" label="Retry" onPress={request.reload} />
          </>
        )}
      </Column>
    )
  }

  const variant: Variant = isBuyer ? ofBuyer : variants[page]
  const { title = 'Seller Information', storeLink = 'View Store', isFrom, hasLines } = variant
  const { user_id, rating, total_review } = seller
  const isSelf = user_id === user?.user_id
  /** Nobody can reach a person who has deleted their account. */
  const isGone = hasLeft(seller)
  return (
    <Column gap={12}>
      <Row gap={16} justify="between">
        <Heading style={{ flexShrink: 1 }}>{title}</Heading>
        {!isGone && <TextLink label={storeLink} onPress={() => openStore(user_id)} />}
      </Row>
      <Divider />
      <PersonRow
        person={seller}
        premium={isNarrow ? 'mark' : 'pill'}
        subtitle={total_review > 0 && !isBuyer && <StarRating value={rating} count={total_review} />}
        right={user && !isSelf && !isGone && <FollowButton person={seller} />}
        onPress={isGone ? undefined : () => openStore(user_id)}
      />
      {showsContact && isFrom && !isSelf && !isGone && (
        <AppButton
          kind="secondary"
          label="Contact us"
          onPress={() => void dispatch(openInquiry({ isFrom, seller_id: user_id, type_id: itemId }, navigation))}
        />
      )}
      {showsContact && hasLines && <ContactLines seller={seller} />}
    </Column>
  )
}
