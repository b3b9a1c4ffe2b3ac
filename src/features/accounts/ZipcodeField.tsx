import { keepDigits } from '@/toolkit/rules/validators'
import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Text } from '@/toolkit/ui/text/Text'

interface Props extends Pick<TextFieldProps, 'placeholder' | 'value' | 'onChange' | 'error' | 'help' | 'onSubmit'> {
  label?: string
  /** The code's place, shown at the right end. */
  town?: string
  /** The place is being looked up. */
  busy?: boolean
}

export const ZipcodeField = ({ label = 'Zipcode', town, busy, ...field }: Props) => (
  <TextField
    label={label}
    keyboardType="number-pad"
    autoComplete="postal-code"
    maxLength={5}
    filter={keepDigits}
    right={busy ? <Spinner /> : !!town && <Town town={town} />}
    {...field}
  />
)

const Town = ({ town }: { town: string }) => (
  <Text color="secondary" lines={1} style={{ maxWidth: '55%' }}>
    {town}
  </Text>
)
