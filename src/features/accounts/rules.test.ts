import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { loginRules, mayBeNamed, newPasswordRules, oldPasswordRules, signUpRules } from './rules'

const signUp = { name: 'Ada', email: 'ada@home.example', password: '12345678', isAgree: true }

test.each([
  [{}, undefined],
  [{ name: '', email: '', password: '' }, 'Name cannot be empty.'],
  [{ name: 'Ad4' }, 'Only Alphabets are allowed in name.'],
  [{ name: 'My VICINORA' }, 'Vicinora is not allowed in name.'],
  [{ name: 'A' }, 'Minimum name length is 2.'],
  [{ name: 'A'.repeat(61) }, 'This name is too long.'],
  [{ name: '  ' }, 'Name cannot be empty.'],
  [{ email: '' }, 'Email cannot be empty.'],
  [{ email: 'ada@home.e' }, 'Enter valid email.'],
  [{ email: 'ada@[127.0.0.1]' }, undefined],
  [{ password: '' }, 'Password cannot be empty.'],
  [{ password: '1234567' }, 'Minimum password length is 8.'],
  [{ isAgree: false }, 'Please agree to our terms and conditions.'],
])('signing up with %j: %s', (change, message) => {
  expect(firstFailing(signUpRules({ ...signUp, ...change }))).toBe(message)
})

test('a login checks the address first and the consent last', () => {
  expect(firstFailing(loginRules({ email: '', password: '', isAgree: false }))).toBe('Email cannot be empty.')
  expect(firstFailing(loginRules({ ...signUp, isAgree: false }))).toBe('Please agree to our terms and conditions.')
})

test.each([
  ['short', '12345678', '12345678', 'Minimum old password length is 8.'],
  ['', '', '', 'Old password cannot be empty.'],
  ['12345678', '', '', 'New password cannot be empty.'],
  ['12345678', 'abcdefg', '', 'Minimum new password length is 8.'],
  ['12345678', 'abcdefgh', '', 'Confirm password cannot be empty.'],
  ['12345678', 'abcdefgh', 'abc', 'Minimum confirm password length is 8.'],
  ['12345678', 'abcdefgh', 'Abcdefgh', 'Confirm not same as new password.'],
  ['12345678', 'abcdefgh', 'abcdefgh', undefined],
])('changing %j to %j, confirmed by %j: %s', (old, next, confirmed, message) => {
  expect(firstFailing([...oldPasswordRules(old), ...newPasswordRules(next, confirmed)])).toBe(message)
})

test('only employees can have Vicinora in their name', () => {
  expect(mayBeNamed('Vicinora Team')).toBe(false)
  expect(mayBeNamed('Vicinora Team', 'someone@home.example')).toBe(false)
  expect(mayBeNamed('Ada')).toBe(true)
})
