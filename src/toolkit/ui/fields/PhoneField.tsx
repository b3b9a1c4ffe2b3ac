import { toPhoneDigits, toUSPhoneNumber } from '@/toolkit/rules/validators'
import { TextField, type TextFieldProps } from './TextField'

/** Offers the user's own number, and groups its digits: 123-456-7890. */
export const PhoneField = (field: Omit<TextFieldProps, 'keyboardType' | 'filter' | 'maxLength'>) => (
  <TextField keyboardType="number-pad" autoComplete="tel-national" maxLength={12} filter={toUSPhoneNumber} {...field} />
)

/** For a record that keeps the ten digits alone. */
export const PhoneDigitsField = (field: Omit<TextFieldProps, 'filter' | 'maxLength'>) => (
  <TextField keyboardType="number-pad" maxLength={10} filter={toPhoneDigits} {...field} />
)
