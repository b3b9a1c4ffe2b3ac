import { HELP_PAGE_IDS } from '@/toolkit/rules/helpPages'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { HelpLink } from './HelpLink'

interface Props {
  /** The text before the links. */
  text: string
  privacyTitle: string
  value: boolean
  onChange: (value: boolean) => void
}

const termsTitle = 'Terms & Conditions'

/** Asks for consent to the terms. Only the box itself toggles, because the text contains links. */
export const TermsCheckbox = ({ text, privacyTitle, value, onChange }: Props) => (
  <Row gap={12}>
    <Checkbox hideLabel label={`${text} ${termsTitle} and ${privacyTitle}`} value={value} onChange={onChange} />
    <Text style={{ flex: 1 }}>
      {text} <HelpLink id={HELP_PAGE_IDS.TERMS_OF_SERVICE} title={termsTitle} /> and{' '}
      <HelpLink id={HELP_PAGE_IDS.PRIVACY_POLICY} title={privacyTitle} />
    </Text>
  </Row>
)
