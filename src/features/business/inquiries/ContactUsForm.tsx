import { useNavigation } from '@react-navigation/native'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useFormName } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { Inquiry } from '@/features/people/types'
import type { ScreenProps } from '@/navigation/routes'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, ValidateInputTextAndSpace } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { PhoneField } from '@/toolkit/ui/fields/PhoneField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { inquiryLimits, inquiryRules, InquirySourceType, type InquiryDraft } from '../rules/inquiries'
import { addContactUs } from './requests'

/** A message to a seller about something of theirs. */
export default function ContactUsForm({ route }: ScreenProps<'ContactUsForm'>) {
  const user = useLoginGate('above')
  return (
    <Column fill ground="surface">
      <HeaderBar title="Contact us" />
      {user && <InquiryForm user={user} about={route.params} />}
    </Column>
  )
}

const blank: InquiryDraft = { first_name: '', last_name: '', phone_no: '', email: '', inquiry: '' }

function InquiryForm({ user, about }: { user: UserRecord; about: Inquiry }) {
  const navigation = useNavigation()
  const form = useFormName()
  const { isFrom, seller_id, type_id } = about
  const type = InquirySourceType[isFrom] ?? ''

  const { field, set, submit, isBusy, hasChanged } = useForm({
    initial: { ...blank, first_name: user.first_name ?? '', email: user.email ?? '' },
    rules: inquiryRules,
    send: async (draft) => {
      const inquiry = { ...draft, seller_id, type, type_id: type && type_id }
      const outcome = await underLoader(addContactUs(inquiry, { from: { form } }))
      if (!outcome.ok) return outcome
      toast('Inquiry Added', { type: 'success' })
      return { next: navigation.goBack }
    },
  })
  useDiscardGuard(hasChanged)

  const text = (name: keyof InquiryDraft) => ({ maxLength: inquiryLimits[name], ...field(name) })

  return (
    <KeyboardPage>
      <Row justify="end">
        <AppButton kind="smallOutline" label="Clear" onPress={() => set(blank)} />
      </Row>
      <TextField
        label="First Name*"
        autoComplete="given-name"
        filter={asTyped(ValidateInputTextAndSpace)}
        {...text('first_name')}
      />
      <TextField
        label="Last Name*"
        autoComplete="family-name"
        filter={asTyped(ValidateInputTextAndSpace)}
        {...text('last_name')}
      />
      <PhoneField label="Phone number" {...field('phone_no')} />
      <EmailField label="Email*" {...text('email')} />
      <TextField multiline label="Detail inquiry" {...text('inquiry')} />
      <Row gap={12} padY={12}>
        <AppButton fill label="Submit" busy={isBusy} onPress={submit} />
        <AppButton fill kind="secondary" label="Cancel" disabled={isBusy} onPress={navigation.goBack} />
      </Row>
    </KeyboardPage>
  )
}
