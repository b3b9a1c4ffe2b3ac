import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import type { FormField } from '@/toolkit/forms/useForm'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { Text } from '@/toolkit/ui/text/Text'
import { HelpLink } from './HelpLink'

interface Props extends FormField<boolean> {
  /** The text before the links. */
  text: string
  privacyTitle: string
  onSubmit: () => void
}

const termsTitle = 'Terms & Conditions'

/** Asks for consent to the terms. Only the box itself toggles, because the text contains links. */
export const TermsCheckbox = ({ text, privacyTitle, ...field }: Props) => (
  <Checkbox label={`${text} ${termsTitle} and ${privacyTitle}`} {...field}>
    <Text style={{ flex: 1 }}>
      {text} <HelpLink id={HELP_PAGE_IDS.TERMS_OF_SERVICE} title={termsTitle} /> and{' '}
      <HelpLink id={HELP_PAGE_IDS.PRIVACY_POLICY} title={privacyTitle} />
    </Text>
  </Checkbox>
)
