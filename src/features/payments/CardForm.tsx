import { offlineToast } from '@/core/api/checkInternet'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { paymentProvider } from '@/platform/payments/paymentProvider'
import { useBack } from '@/toolkit/back/useBack'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { AppImages } from '@/toolkit/theme/images'
import { colors, fonts } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { Field } from '@/toolkit/ui/fields/Field'
import { FieldBox } from '@/toolkit/ui/fields/FieldBox'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { OwnToasts } from '@/toolkit/ui/overlays/ToastHost'
import { Text } from '@/toolkit/ui/text/Text'
import { cardRules, type NewCard } from './cards/cardRules'
import { setRememberCard } from './cards/cardSlice'
import { readCard } from './cards/readCard'
import { remembersCard } from './cards/remembersCard'
import type { PaymentMeans } from './types'

interface Props {
  /** Whether the card becomes the saved one. Left out, the "Remember card" box asks. */
  remember?: boolean
  /** Called once the provider has taken the card. */
  onSave: (means: PaymentMeans) => void
  /** Called by every kind of Back. */
  onClose: () => void
}

const empty: NewCard = { name: '', entry: null, zip: '' }

const textStyle = {
  fontFamily: fonts.regular,
  fontSize: 14,
  textColor: colors.text,
  placeholderColor: colors.placeholder,
}

/** "Add Card": a whole page, which a payment screen shows in place of its own. Number and code never leave it. */
export function CardForm({ remember, onSave, onClose }: Props) {
  const dispatch = useAppDispatch()
  const isTicked = useAppSelector(({ card, user }) => card.rememberCard ?? remembersCard(user.userData))
  useTapGuard(true)

  const { field, submit, isBusy, hasChanged } = useForm({
    initial: empty,
    rules: cardRules,
    toastOptions: { type: 'warning' },
    async send({ name, entry, zip }) {
      const holder = name.trim()
      const outcome = await entry!.createPaymentMethod({ name: holder, zip })
      if (!outcome.method) {
        toast(outcome.refusal ? { text: outcome.refusal, type: 'danger' } : offlineToast)
        return { ok: false }
      }
      const card = readCard(outcome.method)
      return { next: () => onSave({ kind: 'new', card, holder, remember: remember ?? isTicked }) }
    },
  })
  useBack(onClose, { when: !hasChanged })
  useDiscardGuard(hasChanged, { leave: onClose })
  const { value: entry, onChange, error } = field('entry')
  const wrongPart = entry?.wrongPart ?? 'number'

  return (
    <Column fill ground="surface">
      <OwnToasts />
      <HeaderBar title="Add Card" />
      <KeyboardPage footer={<FormBar label="Save" busy={isBusy} onPress={submit} />}>
        <TextField label="Card Holder Name" placeholder="Name on Card" autoComplete="cc-name" {...field('name')} />
        <paymentProvider.CardFields
          onChange={onChange}
          textStyle={textStyle}
          renderInput={(part, input) => <TextField {...input} error={part === wrongPart ? error : undefined} />}
          renderBox={(cardField) => (
            <Field error={error}>
              <FieldBox label="Card Number" placeholder="" raised error={error}>
                {cardField}
              </FieldBox>
            </Field>
          )}
        />
        <ZipcodeField label="ZipCode" placeholder="Zipcode" onSubmit={submit} {...field('zip')} />
        {remember === undefined && (
          <Checkbox label="Remember card" value={isTicked} onChange={(value) => dispatch(setRememberCard(value))} />
        )}
        <Column align="center" gap={8} padY={12}>
          <Text color="secondary">Your information stays private.</Text>
          <Row gap={8}>
            <AppImage
              source={AppImages.poweredByStripe}
              label="Powered by Stripe"
              fit="contain"
              bare
              style={{ width: 110, height: 18 }}
            />
            <Text variant="note" color="secondary">
              Trusted by millions.
            </Text>
          </Row>
        </Column>
      </KeyboardPage>
    </Column>
  )
}
