import type { Rule } from '@/toolkit/rules/firstFailing'
import { checkForVicinoraInString, validateEmailSecond, validateNameReturnTOF } from '@/toolkit/rules/validators'

const minPasswordLength = 8

/** Addresses of employees, who can have the company's name in theirs. */
const nameCheckExemptEmails = (process.env.EXPO_PUBLIC_NAME_CHECK_EXEMPT ?? '').toLowerCase().split(',')

export const mayBeNamed = (name: string, email = '') =>
  !checkForVicinoraInString(name) || (email !== '' && nameCheckExemptEmails.includes(email.toLowerCase()))

export const emailRules = (email: string): Rule[] => [
  [email !== '', 'Email cannot be empty.'],
  [validateEmailSecond(email), 'Enter valid email.'],
]

/** `which` distinguishes several passwords in one form: "old", "new", "confirm". */
function passwordRules(password: string, which = ''): Rule[] {
  const name = `${which} password`.trim()
  return [
    [password !== '', `${name.charAt(0).toUpperCase()}${name.slice(1)} cannot be empty.`],
    [password.length >= minPasswordLength, `Minimum ${name} length is ${minPasswordLength}.`],
  ]
}

const agreementRule = (isAgree: boolean): Rule => [isAgree, 'Please agree to our terms and conditions.']

interface LoginForm {
  email: string
  password: string
  isAgree: boolean
}

export const loginRules = ({ email, password, isAgree }: LoginForm) => [
  ...emailRules(email),
  ...passwordRules(password),
  agreementRule(isAgree),
]

export const signUpRules = ({ name, ...login }: LoginForm & { name: string }): Rule[] => [
  [name !== '', 'Name cannot be empty.'],
  [validateNameReturnTOF(name), 'Only Alphabets are allowed in name.'],
  [mayBeNamed(name), 'Vicinora is not allowed in name.'],
  [name.length >= 2, 'Minimum name length is 2.'],
  ...loginRules(login),
]

export const newPasswordRules = (newPassword: string, confirmPassword: string): Rule[] => [
  ...passwordRules(newPassword, 'new'),
  ...passwordRules(confirmPassword, 'confirm'),
  [newPassword === confirmPassword, 'Confirm not same as new password.'],
]

export const oldPasswordRules = (password: string) => passwordRules(password, 'old')
