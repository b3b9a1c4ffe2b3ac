import { nanoid } from '@reduxjs/toolkit'
import { useState } from 'react'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { ReviewForm } from './ReviewForm'
import type { Reviews } from './useReviews'

/** The two buttons that open the review form, whole or for photos only. It starts empty each time. */
export function AddReview({ productName, send }: { productName: string; send: Reviews['add'] }) {
  const requireLogin = useRequireLogin()
  const [isOpen, setOpen] = useState(false)
  // By its name, another one on the same page brings more photos, and replaces none.
  const [{ isPhotoOnly, name }, setForm] = useState({ isPhotoOnly: false, name: '' })

  const open = (photoOnly: boolean) =>
    requireLogin(() => {
      setForm({ isPhotoOnly: photoOnly, name: nanoid() })
      setOpen(true)
    })
  const close = () => setOpen(false)

  return (
    <Section title="Add Your Reviews">
      <Row gap={8} padY={4}>
        <AppButton kind="secondary" fill label="Share Review" onPress={() => open(false)} />
        <AppButton kind="secondary" fill label="Add Photos" onPress={() => open(true)} />
      </Row>

      <Dialog
        visible={isOpen}
        onClose={close}
        dismissable={false}
        title={isPhotoOnly ? 'Share Your Experience' : 'Rate & Review'}
      >
        <ReviewForm
          productName={productName}
          isPhotoOnly={isPhotoOnly}
          send={(draft) => send(draft, name)}
          onSent={close}
        />
      </Dialog>
    </Section>
  )
}
