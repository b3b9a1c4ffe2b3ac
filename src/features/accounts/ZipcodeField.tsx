import { ValidateInputNumber } from '@/toolkit/rules/validators'
import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'

/** Unlike `ValidateInputNumber` alone, this also rejects text without any digits. */
const firstDigits = (text: string) => ValidateInputNumber(text.replace(/^\D+/, ''))

type Props = Pick<TextFieldProps, 'value' | 'onChange' | 'error' | 'onSubmit'>

export const ZipcodeField = (field: Props) => (
  <TextField
    label="Zipcode"
    keyboardType="number-pad"
    autoComplete="postal-code"
    maxLength={5}
    filter={firstDigits}
    {...field}
  />
)
