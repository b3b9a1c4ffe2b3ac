import type { FormField } from '@/toolkit/forms/useForm'
import { PasswordField } from './PasswordField'

interface Props {
  password: FormField<string>
  confirmation: FormField<string>
  onSubmit: () => void
}

/** A new password, entered twice. */
export const NewPasswordFields = ({ password, confirmation, onSubmit }: Props) => (
  <>
    <PasswordField isNew label="New password" placeholder="New Password" {...password} />
    <PasswordField
      isNew
      label="Confirm new password"
      placeholder="Confirm Password"
      {...confirmation}
      onSubmit={onSubmit}
    />
  </>
)
