import { keepDigits } from '@/toolkit/rules/validators'
import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'

/** A whole number, such as how many vouchers there are. */
export const CountField = (props: Omit<TextFieldProps, 'keyboardType' | 'filter' | 'maxLength'>) => (
  <TextField keyboardType="number-pad" filter={keepDigits} maxLength={6} {...props} />
)
