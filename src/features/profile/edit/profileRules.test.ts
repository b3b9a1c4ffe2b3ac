import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { profileRules } from './profileRules'

test.each([
  ['Zoë O’Neill 2nd', 'Zoë O’Neill 2nd', null],
  ['Zoë O’Neill 2nd', 'Zoë O’Neill 3rd', 'Only Alphabets are allowed in name.'],
  ['Amara', '  ', 'Name cannot be empty.'],
  ['Amara', 'The reVicinoras', 'Vicinora is not allowed in profile name.'],
])('%s may become %s: %s', (first_name, name, problem) => {
  expect(firstFailing(profileRules({ name }, { first_name, email: 'amara@vicinora.example' })) ?? null).toBe(problem)
})
