import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'

type Props = Pick<
  TextFieldProps,
  'label' | 'placeholder' | 'value' | 'onChange' | 'error' | 'onSubmit' | 'autoComplete'
>

export const EmailField = (field: Props) => (
  <TextField keyboardType="email-address" autoCapitalize="none" autoCorrect={false} autoComplete="email" {...field} />
)
