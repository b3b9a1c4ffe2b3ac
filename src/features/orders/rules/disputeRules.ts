import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { validateEmailSecond, ValidateUSPhoneNumber } from '@/toolkit/rules/validators'

export const problems = [
  'Item not as described',
  'Different color and/or size',
  'Incorrect amount charged',
  'Quantity is not as per order',
  'Item is something else',
  'Received item is damaged',
  'Other reason',
].map((label, index) => ({ label, value: String(index + 1) }))

export const problemText = (code: string) => problems.find(({ value }) => value === code)?.label ?? ''

export const longestDescription = 250

/** What somebody says in a dispute. `pro_with_order` is the code of one of the `problems`. */
export type Complaint = Record<'email' | 'phoneno' | 'pro_with_order' | 'description', string>

export const disputeRules = ({
  email,
  phoneno,
  pro_with_order,
  description,
}: Complaint): FieldRule<keyof Complaint>[] => [
  [email.trim() !== '', 'Please enter your contact email.', 'email'],
  [validateEmailSecond(email), 'Please enter valid email.', 'email'],
  [phoneno.trim() !== '', 'Please enter your mobile number.', 'phoneno'],
  [ValidateUSPhoneNumber(phoneno), 'Please check your mobile number.', 'phoneno'],
  [problemText(pro_with_order) !== '', 'Please select the problem.', 'pro_with_order'],
  [description.trim() !== '', 'Please describe your problem.', 'description'],
]
