import type { Dispatch, SetStateAction } from 'react'
import { PasswordField } from './PasswordField'

interface NewPassword {
  password: string
  confirmation: string
}

interface Props {
  value: NewPassword
  onChange: Dispatch<SetStateAction<NewPassword>>
  onSubmit: () => void
}

/** A new password, entered twice. */
export const NewPasswordFields = ({ value, onChange, onSubmit }: Props) => (
  <>
    <PasswordField
      isNew
      label="New password"
      placeholder="New Password"
      value={value.password}
      onChange={(password) => onChange((before) => ({ ...before, password }))}
    />
    <PasswordField
      isNew
      label="Confirm new password"
      placeholder="Confirm Password"
      value={value.confirmation}
      onChange={(confirmation) => onChange((before) => ({ ...before, confirmation }))}
      onSubmit={onSubmit}
    />
  </>
)
