import { useEffect, useEffectEvent, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useUser } from '@/core/store/hooks'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { fetchReviewList } from './review/requests'
import { ReviewDialog } from './review/ReviewDialog'
import { noPrompts, reviewTexts } from './review/reviewTexts'
import type { ReviewPrompt } from './review/types'
import { mayReview, mayTip, reviewedType, tipApplies } from './rules/reviewRules'
import { roleIn } from './rules/roles'
import type { Reviewable } from './types'

interface Props {
  order: Reviewable
  /** On a page: the viewer's tip, as `useDriverTip` gives it. */
  tip?: string | null
  /** In a list: loads the whole record when the button is pressed. Without it, the pop-up opens by itself. */
  loadOnPress?: () => Promise<Reviewable | null>
  /** The order may have changed: load it again. */
  onReviewAdd: () => void
}

/** The button and the pop-up for reviewing an order that has arrived, and for tipping its driver. */
export function ReviewPopUp({ order, tip = null, loadOnPress, onReviewAdd }: Props) {
  const role = roleIn(order, useUser()?.user_id)
  const isShown = useIsShown()
  const [visible, setVisible] = useState(false)
  // The pop-up stays as it was opened, while the record behind it is loaded again.
  const [opened, setOpened] = useState<{ order: Reviewable; prompts: ReviewPrompt[] }>()

  const [open, isOpening] = useSubmit(async (byPress: boolean) => {
    const fresh = loadOnPress ? await loadOnPress() : order
    if (!fresh || !role) return
    const list = mayReview(fresh, role) ? await fetchReviewList({ order_type: reviewedType(fresh), type: role }) : null
    if (list?.failure) return
    const prompts = ((list?.ok && list.data) || []).filter((one) => one.reviewee_type !== 'vendor' || fresh.vendor)

    if (prompts.length || mayTip(fresh, role)) {
      setOpened({ order: fresh, prompts })
      setVisible(true)
    } else if (byPress) {
      toast(noPrompts)
      onReviewAdd()
    }
  })

  const asks = { tip: !!role && mayTip(order, role), review: !!role && mayReview(order, role) }
  const isDue = asks.tip || asks.review
  const opensByItself = isDue && !loadOnPress
  const openByItself = useEffectEvent(() => open(false))
  useEffect(() => {
    if (opensByItself) openByItself()
  }, [opensByItself])

  const givenTip = tipApplies(order) ? tip : null
  return (
    <>
      {isDue && (
        <AppButton
          kind={loadOnPress ? 'small' : 'primary'}
          label={reviewTexts({ ...asks, tip: asks.tip || givenTip !== null }).open}
          about={loadOnPress && order.order_no}
          busy={isOpening}
          onPress={() => open(true)}
        />
      )}
      {opened && role && (
        <ReviewDialog
          {...opened}
          role={role}
          givenTip={givenTip}
          // On a page, what got no answer or was done on another device turns out to be done once the record has come.
          visible={visible && isShown && (isDue || !!loadOnPress)}
          onClose={() => setVisible(false)}
          onSent={onReviewAdd}
        />
      )}
    </>
  )
}
