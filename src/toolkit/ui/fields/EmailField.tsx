import { TextField, type TextFieldProps } from './TextField'

/** Offers the user's own address, unless `autoComplete` says otherwise. */
export const EmailField = (field: TextFieldProps) => (
  <TextField keyboardType="email-address" autoCapitalize="none" autoCorrect={false} autoComplete="email" {...field} />
)
