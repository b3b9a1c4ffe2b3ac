import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'

const digitsOf = (text: string) => text.replace(/\D/g, '')

/** A whole number, such as how many vouchers there are. */
export const CountField = (props: Omit<TextFieldProps, 'keyboardType' | 'filter' | 'maxLength'>) => (
  <TextField keyboardType="number-pad" filter={digitsOf} maxLength={6} {...props} />
)
