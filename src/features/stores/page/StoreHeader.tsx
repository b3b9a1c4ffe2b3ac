import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { FollowButton } from '@/features/people/FollowButton'
import { FollowCount } from '@/features/people/FollowCount'
import { openInquiry } from '@/features/people/openInquiry'
import { SocialLogos } from '@/features/people/SocialLogos'
import type { Seller } from '@/features/people/types'
import { shareLink } from '@/toolkit/outside/openLinks'
import { counted } from '@/toolkit/rules/shortForms'
import { useGate } from '@/toolkit/screens/useGate'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { ExpandableText } from '@/toolkit/ui/text/ExpandableText'
import { Text } from '@/toolkit/ui/text/Text'
import type { PublicPagePreview } from '../types'
import { BoostProfile } from './BoostProfile'
import { ContactIcons } from './ContactIcons'
import { RateSeller } from './RateSeller'
import { storeContent } from './storeContent'

/** What is shared above a store's link, and above those of the things in it. */
export const shareTitle = 'Checkout this store at Vicinora '

interface Props {
  seller: Seller
  /** The user's own page, as visitors see it. */
  isPreview: boolean
  /** What it will tell once the user has saved it. */
  unsaved: PublicPagePreview | null
  /** The strip of tabs. */
  children: ReactNode
}

/** Who the seller is, what they say of themselves, and how to follow, rate and reach them. */
export function StoreHeader({ seller, isPreview, unsaved, children }: Props) {
  const isOwn = useUser()?.user_id === seller.user_id
  const { about, categories, links, ...contacts } = storeContent(seller, unsaved)
  const { isFollowed = false } = seller
  const hasLinks = Object.values(links).some(Boolean)
  // Then all buttons stand on one line.
  const saysNothing = !about && !categories.length && !hasLinks && !Object.values(contacts).some(Boolean)
  const follow = <FollowButton person={{ ...seller, isFollowed }} disabled={isPreview} />
  const contactUs = <ContactUs sellerId={seller.user_id} />

  return (
    <Column ground="surface">
      <Column gap={12} padX={edge} style={styles.card}>
        <PersonAndCounts seller={seller} />
        {!isOwn && (
          <Row wrap gap={8} justify="end" style={styles.review}>
            {seller.total_review > 0 && <ReviewSummary seller={seller} />}
            <RateSeller seller={seller} />
            {follow}
            {saysNothing && contactUs}
          </Row>
        )}
        {categories.length > 0 && <Categories names={categories} />}
        {hasLinks && (
          <View style={styles.links}>
            <SocialLogos links={links} />
          </View>
        )}
        {!!about && <ExpandableText text={about} />}
        {(isOwn || !saysNothing) && (
          <Row wrap gap={8} justify="end" style={styles.contact}>
            <View style={styles.atLeft}>
              <ContactIcons contacts={contacts} />
            </View>
            {isOwn ? (
              <Row gap={8}>
                <BoostProfile seller={seller} />
                {follow}
              </Row>
            ) : (
              contactUs
            )}
          </Row>
        )}
      </Column>
      {children}
    </Column>
  )
}

function PersonAndCounts({ seller }: { seller: Seller }) {
  const { user_id, first_name, profile, following, followers, store_link } = seller
  const navigation = useNavigation()
  const openList = (isfrom: boolean) => navigation.navigate('SellerFollow', { userId: user_id, username: '', isfrom })
  return (
    <Row gap={8}>
      <Avatar source={profile} name={first_name} size={72} />
      <Row fill justify="center" gap={32}>
        <FollowCount label="Following" count={following} onPress={() => openList(false)} />
        <FollowCount label="Follower" count={followers} onPress={() => openList(true)} />
      </Row>
      <IconButton icon="share-3" size={24} label="Share" onPress={() => void shareLink(store_link, shareTitle)} />
    </Row>
  )
}

const ReviewSummary = ({ seller: { rating, total_review } }: { seller: Seller }) => (
  <Row gap={8} style={styles.atLeft}>
    <Text variant="title" aria-label={counted(total_review, 'review')} style={styles.count}>
      {total_review}
    </Text>
    <StarRating value={rating} />
  </Row>
)

const Categories = ({ names }: { names: string[] }) => (
  <Row wrap gap={8}>
    {names.map((name) => (
      <Row key={name} ground="page" radius="field" padX={10} padY={6} style={styles.category}>
        <Text variant="note" lines={1}>
          {name}
        </Text>
      </Row>
    ))}
  </Row>
)

/** Asks the seller something, if inquiries are open to the user. */
function ContactUs({ sellerId }: { sellerId: string }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isOpen = useGate('contact_us')
  if (!isOpen) return null

  const inquiry = { isFrom: 'Profile', seller_id: sellerId, type_id: sellerId } as const
  return (
    <AppButton kind="smallOutline" label="Contact us" onPress={() => void dispatch(openInquiry(inquiry, navigation))} />
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: 16 },
  count: { fontVariant: ['tabular-nums'] },
  review: { marginTop: 4 },
  atLeft: { marginRight: 'auto' },
  category: { maxWidth: '100%' },
  // Their touch areas are larger than they are.
  links: { marginVertical: -8 },
  contact: { minHeight: 28 },
})
