import { TextField, type TextFieldProps } from '@/toolkit/components/TextField'

interface Props extends Pick<TextFieldProps, 'label' | 'placeholder' | 'value' | 'onChangeText' | 'onSubmit'> {
  /** A password to be: the phone then offers to make one up. */
  isNew?: boolean
}

/** Starts hidden; its eye shows it. */
export const PasswordField = ({ isNew, ...field }: Props) => (
  <TextField
    secure
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete={isNew ? 'new-password' : 'current-password'}
    {...field}
  />
)
