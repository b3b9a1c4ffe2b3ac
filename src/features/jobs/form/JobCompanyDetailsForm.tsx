import type { ScreenProps } from '@/navigation/routes'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'
import { useJobDraft } from '../jobFormSlice'

/** The company that the job is for. Every change is kept at once. */
export default function JobCompanyDetailsForm(_: ScreenProps<'CompanyDetails'>) {
  const { draft, onChange } = useJobDraft()
  const { companyLogo } = draft
  return (
    <Column fill ground="surface">
      <HeaderBar title="Company details" />
      <KeyboardPage>
        <TextField
          label="Company name (optional)"
          maxLength={200}
          value={draft.companyName}
          onChange={(companyName) => onChange({ companyName })}
        />
        <LinkField
          label="Website (optional)"
          maxLength={500}
          value={draft.companyWebsite}
          onChange={(companyWebsite) => onChange({ companyWebsite })}
        />
        <TextField
          multiline
          lines={5}
          label="About (optional)"
          maxLength={5000}
          value={draft.companyAbout}
          onChange={(companyAbout) => onChange({ companyAbout })}
        />
        <Row gap={16} justify="between">
          <Text variant="title">Company Logo</Text>
          <MediaField
            variant="smallGrid"
            hideNote
            max={1}
            value={companyLogo ? [companyLogo] : []}
            onChange={([logo = null]) => onChange({ companyLogo: logo })}
          />
        </Row>
        <Checkbox
          label="Display about to main public profile"
          value={draft.isDisplayPublicProfile}
          onChange={(isDisplayPublicProfile) => onChange({ isDisplayPublicProfile })}
        />
      </KeyboardPage>
    </Column>
  )
}
