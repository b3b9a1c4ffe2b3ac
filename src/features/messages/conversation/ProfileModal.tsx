import { ContactLines, hasContactLines } from '@/features/people/ContactLines'
import { FollowButton } from '@/features/people/FollowButton'
import { PersonName } from '@/features/people/PersonName'
import type { Seller } from '@/features/people/types'
import { openPhone } from '@/toolkit/outside/openLinks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'
import { businessPhone } from './partner'

interface Props {
  seller: Seller
  visible: boolean
  onClose: () => void
}

/** What the other party's profile says of them. What it doesn't say is left out. */
export function ProfileModal({ seller, visible, onClose }: Props) {
  const { first_name, about_store, rating, total_review } = seller
  const phone = businessPhone(seller)
  // The number to call is behind its own button.
  const contact = { ...seller, phone_no: '' }

  return (
    <Dialog title="About" visible={visible} onClose={onClose}>
      <Column gap={16}>
        <Column align="center" gap={8}>
          <Avatar source={seller.profile} name={first_name} size={72} />
          <PersonName person={seller} premium="pill" variant="heading" />
          {total_review > 0 && (
            <Row wrap justify="center" gap={4}>
              <StarRating value={rating} count={total_review} />
              <Text variant="note" color="secondary">
                (Google Reviews)
              </Text>
            </Row>
          )}
          <Row gap={8} padY={4}>
            <FollowButton person={seller} />
            {phone ? (
              <AppButton kind="smallOutline" icon="phone" label="Call us" onPress={() => void openPhone(phone)} />
            ) : null}
          </Row>
        </Column>
        {about_store ? (
          <>
            <Divider />
            <Column gap={4}>
              <Text variant="title">Description :-</Text>
              <Text>{about_store}</Text>
            </Column>
          </>
        ) : null}
        {hasContactLines(contact) && <Divider />}
        <ContactLines seller={contact} />
      </Column>
    </Dialog>
  )
}
