import { ValidateInputNumberDot } from '@/toolkit/rules/validators'
import { TextField, type TextFieldProps } from './TextField'

/** A price or an offer: it takes digits and one dot. */
export const AmountField = (props: Omit<TextFieldProps, 'keyboardType' | 'filter'>) => (
  <TextField keyboardType="decimal-pad" filter={ValidateInputNumberDot} {...props} />
)
