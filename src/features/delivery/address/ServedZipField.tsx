import type { FieldError } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import type { useServedZip } from '../useServedZip'

interface Props {
  /** Where a form has two addresses: "Pick Up". */
  end?: string
  value: string
  zip: ReturnType<typeof useServedZip>
  error?: FieldError
}

const named = (end: string | undefined, text: string) => (end ? `${end} ${text}` : text)

export const ServedZipField = ({ end, zip: { town, edit, check }, ...field }: Props) => (
  <TextField
    {...field}
    label={named(end, 'Zipcode')}
    placeholder={named(end, 'Zipcode')}
    keyboardType="number-pad"
    maxLength={5}
    help={town ? named(end, `State - ${town.state_name}`) : undefined}
    onChange={edit}
    onSubmit={() => void check()}
  />
)
