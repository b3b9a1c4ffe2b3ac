import { TextField, type TextFieldProps } from '@/toolkit/components/TextField'
import { ValidateInputNumber } from '@/toolkit/validators'

/** Letters never enter the field, not even alone. */
const firstDigits = (text: string) => ValidateInputNumber(text.replace(/^\D+/, ''))

type Props = Pick<TextFieldProps, 'value' | 'onChangeText' | 'onSubmit' | 'ref'>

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
