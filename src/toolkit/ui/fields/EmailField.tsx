import { TextField, type TextFieldProps } from './TextField'

/** Phones add a blank to an address that they complete or paste. */
const trimmed = (text: string) => text.trim()

/** Offers the user's own address, unless `autoComplete` says otherwise. */
export const EmailField = (field: Omit<TextFieldProps, 'filter'>) => (
  <TextField
    keyboardType="email-address"
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="email"
    filter={trimmed}
    {...field}
  />
)
