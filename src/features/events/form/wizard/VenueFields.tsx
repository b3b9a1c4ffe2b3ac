import { useZipWithTown } from '@/features/accounts/useZipWithTown'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { useEventDraft } from '../eventFormSlice'
import type { StepForm } from './WizardStep'

/** The venue with its name. The zip code fills in the town, whose name can be changed. */
export function VenueFields({ form: { values, field } }: { form: StepForm }) {
  const { fill } = useEventDraft()
  const zipcode = field('zipcode')
  const zip = useZipWithTown({ setZipcode: zipcode.onChange, setTown: fill })
  return (
    <>
      <TextField label="Venue Name (Optional)" maxLength={200} {...field('venue_name')} />
      <TextField label="Address*" maxLength={300} {...field('address')} />
      <ZipcodeField
        label="Zipcode*"
        busy={zip.isBusy}
        {...zipcode}
        onChange={zip.change}
        onSubmit={() => zip.verify(values.zipcode)}
      />
      <Row gap={12} align="start">
        <Column fill>
          <TextField label="City*" maxLength={100} {...field('city')} />
        </Column>
        <Column fill>
          <TextField label="State*" readOnly value={values.state} onChange={() => {}} />
        </Column>
      </Row>
    </>
  )
}
