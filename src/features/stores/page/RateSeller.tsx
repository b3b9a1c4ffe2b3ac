import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { sellerProfiles } from '@/features/people/sellerProfiles'
import type { Seller } from '@/features/people/types'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import { addUserReview } from '../requests'

/** The button "Review" and its form. The chosen stars stay while the page is open. */
export function RateSeller({ seller: { user_id, first_name, profile } }: { seller: Seller }) {
  const dispatch = useAppDispatch()
  const requireLogin = useRequireLogin()
  const [isOpen, setOpen] = useState(false)
  const [stars, setStars] = useState(0)
  const { closeThen, onClosed } = useCloseThen(() => setOpen(false))

  // Without any, the seller would get none of five.
  const submit = () => (stars ? closeThen(() => void send()) : toast('Please choose your stars.'))

  async function send() {
    const { ok, message } = await underLoader(addUserReview({ seller_id: user_id, ratting: stars }))
    if (!ok) return
    // One rating among many may change none of the stars that are shown.
    toast(message, { type: 'success' })
    void dispatch(sellerProfiles.ask(user_id))
  }

  return (
    <>
      <AppButton kind="smallOutline" label="Review" onPress={() => requireLogin(() => setOpen(true))} />
      <Dialog title="Rate" visible={isOpen} onClose={() => setOpen(false)} onClosed={onClosed}>
        <Column gap={16}>
          <Row gap={12}>
            <Avatar source={profile} name={first_name} size={50} />
            <Text variant="title" lines={2} style={{ flexShrink: 1 }}>
              {first_name}
            </Text>
          </Row>
          <Row justify="center">
            <StarRating halves value={stars} onChange={setStars} />
          </Row>
          <AppButton label="Submit Review" onPress={submit} />
        </Column>
      </Dialog>
    </>
  )
}
