import type { FieldError } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import type { useServedZip } from './useServedZip'

interface Props {
  label: string
  value: string
  zip: ReturnType<typeof useServedZip>
  error?: FieldError
}

export const ServedZipField = ({ zip: { town, edit, check }, ...field }: Props) => (
  <TextField
    {...field}
    placeholder="Zipcode"
    keyboardType="number-pad"
    maxLength={5}
    help={town ? `State - ${town.state_name}` : undefined}
    onChange={edit}
    onSubmit={() => void check()}
  />
)
