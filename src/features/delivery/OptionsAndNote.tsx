import type { FormField } from '@/toolkit/forms/useForm'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Heading } from '@/toolkit/ui/text/Heading'
import { OptionRows } from './OptionRows'
import { longestNote } from './rules/items'
import type { WorkingOption } from './types'

interface Props {
  /** Where a form has two addresses: "Pick Up". */
  end?: string
  /** The options are on their way. */
  isLoading: boolean
  options: FormField<WorkingOption[]>
  note: FormField<string>
}

/** What the driver is told about an address. */
export const OptionsAndNote = ({ end, isLoading, options, note }: Props) => (
  <>
    <Column gap={4}>
      <Heading>{end ? `${end} Options` : 'Options'}</Heading>
      {isLoading ? <Spinner /> : <OptionRows {...options} />}
    </Column>
    <TextField
      label="Note for the driver"
      hideLabel
      placeholder={`Additional Note for Driver about Package or location${end ? ` at ${end}` : '.'}`}
      multiline
      maxLength={longestNote}
      {...note}
    />
  </>
)
