import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { PaymentRow } from '@/features/payments/PaymentRow'
import { noCardText } from '@/features/payments/paymentRule'
import { saveCard } from '@/features/payments/saveCard'
import type { PaymentMeans } from '@/features/payments/types'
import { useForm } from '@/toolkit/forms/useForm'
import { twoDecimals } from '@/toolkit/rules/money'
import { ValidateInputDecimalPrice } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { Field } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { longestComment, mayReview, mayTip, tipRules } from '../rules/reviewRules'
import type { Reviewable, Role } from '../types'
import { giveTip, submitOrderReview } from './requests'
import { noPrompts, reviewTexts, tipText } from './reviewTexts'
import type { Reviewee, ReviewPrompt } from './types'

interface Props {
  visible: boolean
  onClose: () => void
  order: Reviewable
  role: Role
  prompts: ReviewPrompt[]
  /** The tip that was given before, if it is to be shown. */
  givenTip: string | null
  /** The server was asked to change the order, with whatever outcome. */
  onSent: () => void
}

type Answer = { star: string; comment: string }

const unanswered: Answer = { star: '0', comment: '' }
interface Values {
  tip_amount: string
  means: PaymentMeans | undefined
  answers: Partial<Record<Reviewee, Answer>>
}

const blank: Values = { tip_amount: '', means: undefined, answers: {} }

/** Asks for a tip and for stars. What was typed stays until the server has taken it. */
export function ReviewDialog({ visible, onClose, order, role, prompts, givenTip, onSent }: Props) {
  // The two are sent side by side, and one may fail alone.
  const [taken, setTaken] = useState({ tip: null as string | null, review: false })
  const shownTip = taken.tip ?? givenTip
  const asksTip = mayTip(order, role) && shownTip === null
  // The buyer's tip is charged to the card that the server has, and only it knows whether that will do. The seller's comes off
  // their payment.
  const dispatch = useAppDispatch()
  const [isRefused, setRefused] = useState(false)
  const asksCard = asksTip && role === 'buyer' && isRefused
  const asksReview = mayReview(order, role) && !taken.review

  const reviewOf = ({ answers }: Values) =>
    prompts.map(({ reviewee_type }) => ({ reviewee_type, ...unanswered, ...answers[reviewee_type] }))
  const hasReview = (values: Values) =>
    asksReview && reviewOf(values).some(({ star, comment }) => Number(star) > 0 || comment.trim() !== '')

  const sendTip = async ({ tip_amount, means }: Values) => {
    const saved = asksCard && means?.kind === 'new' ? await dispatch(saveCard(means)) : null
    return saved?.ok === false ? saved : giveTip(order, role, tip_amount, means)
  }

  const { values, field, set, submit, isBusy } = useForm<Values>({
    initial: blank,
    rules: (values) => {
      if (asksTip && values.tip_amount) {
        return [...tipRules(values.tip_amount), [!asksCard || values.means !== undefined, noCardText, 'means']]
      }
      // Closing without a word would look as if something had been sent.
      return asksReview && prompts.length
        ? [[hasReview(values), 'Please choose your stars.', 'answers']]
        : [[!asksTip, 'Please enter a tip.', 'tip_amount']]
    },
    send: async (values) => {
      const { tip_amount } = values
      const [tipped, reviewed] = await Promise.all([
        asksTip && tip_amount ? sendTip(values) : null,
        hasReview(values) ? submitOrderReview(order, role, reviewOf(values)) : null,
      ])
      if (tipped?.sent || reviewed?.sent) onSent()
      // It may be the card's fault, so there is a way to choose another.
      if (tipped?.ok === false && !tipped.failure) setRefused(true)

      const tip = tipped?.ok ? twoDecimals(tip_amount) : null
      const failed = [tipped, reviewed].find((outcome) => outcome && !outcome.ok)
      if (failed) {
        // A refused review can't be given at all: this one may have been, by an earlier try or elsewhere.
        const isReviewed = reviewed ? !reviewed.failure : taken.review
        setTaken({ tip: tip ?? taken.tip, review: isReviewed })
        if (isReviewed && (tip || !asksTip)) onClose()
        return failed
      }
      onClose()
      if (reviewed) toast('Review added successfully.', { type: 'success' })
      else if (tip) toast(tipText(tip), { type: 'success' })
    },
  })
  const texts = reviewTexts({ tip: asksTip || shownTip !== null, review: asksReview })
  const close = () => isBusy || onClose()

  return (
    <Dialog visible={visible} onClose={close} title={texts.title}>
      <Column gap={16}>
        {asksTip && (
          <TextField
            label="Tip Driver"
            placeholder="$ Tip amount"
            keyboardType="decimal-pad"
            filter={ValidateInputDecimalPrice}
            right={<Icon name="coin" size={20} color="placeholder" />}
            {...field('tip_amount')}
          />
        )}
        {asksCard && <PaymentRow remember {...field('means')} />}
        {shownTip !== null && (
          <Column gap={4}>
            <Text variant="title">{"Driver's Tip"}</Text>
            <Text>{tipText(shownTip)}</Text>
          </Column>
        )}

        {asksReview && (
          <Column gap={8}>
            {texts.title !== 'Review(s)' && <Text variant="title">Review(s)</Text>}
            {prompts.length === 0 && <Text>{noPrompts}</Text>}
            <Field error={field('answers').error}>
              <Column gap={8}>
                {prompts.map(({ reviewee_type, type_text }, index) => (
                  <Prompt
                    key={reviewee_type}
                    title={`${index + 1}. ${type_text}`}
                    value={values.answers[reviewee_type] ?? unanswered}
                    onChange={(answer) => set({ answers: { ...values.answers, [reviewee_type]: answer } })}
                  />
                ))}
              </Column>
            </Field>
          </Column>
        )}

        <Column gap={8}>
          <AppButton label={texts.submit} busy={isBusy} onPress={submit} />
          <AppButton kind="secondary" label="LATER" disabled={isBusy} onPress={close} />
        </Column>
      </Column>
    </Dialog>
  )
}

const Prompt = ({ title, value, onChange }: { title: string; value: Answer; onChange: (answer: Answer) => void }) => (
  <Column role="group" aria-label={title}>
    <Text>{title}</Text>
    <StarRating value={value.star} onChange={(stars) => onChange({ ...value, star: String(stars) })} />
    <TextField
      label="Comments"
      placeholder="Comments"
      hideLabel
      multiline
      lines={2}
      maxLength={longestComment}
      value={value.comment}
      onChange={(comment) => onChange({ ...value, comment })}
    />
  </Column>
)
