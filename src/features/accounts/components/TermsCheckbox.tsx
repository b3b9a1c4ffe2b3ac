import { Row } from '@/toolkit/components/Box'
import { Icon } from '@/toolkit/components/Icon'
import { Text } from '@/toolkit/components/Text'
import { Toggle } from '@/toolkit/components/Toggle'
import { HELP_PAGE_IDS } from '@/toolkit/helpPages'
import { colors } from '@/toolkit/theme'
import { HelpLink } from './HelpLink'

interface Props {
  /** What stands before the links. */
  text: string
  privacyTitle: string
  value: boolean
  onChange: (value: boolean) => void
}

const termsTitle = 'Terms & Conditions'

/** The consent that every login with a password asks for. The box alone reacts: the text holds links. */
export const TermsCheckbox = ({ text, privacyTitle, value, onChange }: Props) => (
  <Row gap={12}>
    <Toggle role="checkbox" label={`${text} ${termsTitle} and ${privacyTitle}`} value={value} onChange={onChange}>
      <Icon
        name={value ? 'square-check' : 'square'}
        filled={value}
        size={22}
        color={value ? colors.action : colors.border}
      />
    </Toggle>
    <Text style={{ flex: 1 }}>
      {text} <HelpLink id={HELP_PAGE_IDS.TERMS_OF_SERVICE} title={termsTitle} /> and{' '}
      <HelpLink id={HELP_PAGE_IDS.PRIVACY_POLICY} title={privacyTitle} />
    </Text>
  </Row>
)
