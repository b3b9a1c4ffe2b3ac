import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'

interface Props extends Pick<TextFieldProps, 'label' | 'placeholder' | 'value' | 'onChange' | 'error' | 'onSubmit'> {
  /** For a new password. The phone then offers to generate one. */
  isNew?: boolean
}

export const PasswordField = ({ isNew, ...field }: Props) => (
  <TextField
    secure
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete={isNew ? 'new-password' : 'current-password'}
    {...field}
  />
)
