import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { checkForVicinoraInString, validateEmailSecond, validateNameReturnTOF } from '@/toolkit/rules/validators'

const minPasswordLength = 8

export const longestName = 60
export const nameTooLong = 'This name is too long.'

/** The digits of a code that is sent by e-mail. */
export const codeLength = 4

/** Addresses of employees, who can have the company's name in theirs. */
const nameCheckExemptEmails = (process.env.EXPO_PUBLIC_NAME_CHECK_EXEMPT ?? '').toLowerCase().split(',')

export const mayBeNamed = (name: string, email = '') =>
  !checkForVicinoraInString(name) || (email !== '' && nameCheckExemptEmails.includes(email.toLowerCase()))

export const emailRules = (email: string): FieldRule<'email'>[] => [
  [email !== '', 'Email cannot be empty.', 'email'],
  [validateEmailSecond(email), 'Enter valid email.', 'email'],
]

/** `which` distinguishes several passwords in one form: "old", "new", "confirm". */
function passwordRules<Field extends string>(field: Field, password: string, which = ''): FieldRule<Field>[] {
  const name = `${which} password`.trim()
  return [
    [password !== '', `${name.charAt(0).toUpperCase()}${name.slice(1)} cannot be empty.`, field],
    [password.length >= minPasswordLength, `Minimum ${name} length is ${minPasswordLength}.`, field],
  ]
}

interface LoginForm {
  email: string
  password: string
  isAgree: boolean
}

export const loginRules = ({ email, password, isAgree }: LoginForm): FieldRule<keyof LoginForm>[] => [
  ...emailRules(email),
  ...passwordRules('password', password),
  [isAgree, 'Please agree to our terms and conditions.', 'isAgree'],
]

interface SignUpForm extends LoginForm {
  name: string
}

export const signUpRules = ({ name, ...login }: SignUpForm): FieldRule<keyof SignUpForm>[] => [
  [name.trim() !== '', 'Name cannot be empty.', 'name'],
  [validateNameReturnTOF(name), 'Only Alphabets are allowed in name.', 'name'],
  [mayBeNamed(name), 'Vicinora is not allowed in name.', 'name'],
  [name.trim().length >= 2, 'Minimum name length is 2.', 'name'],
  [name.length <= longestName, nameTooLong, 'name'],
  ...loginRules(login),
]

export const newPasswordRules = (password: string, confirmation: string): FieldRule<'password' | 'confirmation'>[] => [
  ...passwordRules('password', password, 'new'),
  ...passwordRules('confirmation', confirmation, 'confirm'),
  [password === confirmation, 'Confirm not same as new password.', 'confirmation'],
]

export const oldPasswordRules = (password: string) => passwordRules('oldPassword', password, 'old')

export const codeRules = (code: string): FieldRule<'code'>[] => [
  [code.length === codeLength, 'Enter Verification Code', 'code'],
]
