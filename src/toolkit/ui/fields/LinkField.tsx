import { TextField, type TextFieldProps } from './TextField'

/** A web address. Check it with `holdsWebAddress`. */
export const LinkField = (field: Omit<TextFieldProps, 'keyboardType' | 'autoCapitalize' | 'autoCorrect'>) => (
  <TextField keyboardType="url" autoCapitalize="none" autoCorrect={false} {...field} />
)
