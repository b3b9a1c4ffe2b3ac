import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { validateEmailSecond, ValidateUSPhoneNumber } from '@/toolkit/rules/validators'

/** What an inquiry can be about: the code that is sent for each kind of page with a "Contact us". */
export const InquirySourceType = {
  ProductDetail: '1',
  Profile: '2',
  Post: '3',
  EventDetail: '4',
  DealDetail: '5',
} as const

/** What somebody writes to a seller, under the names that it is sent by. */
export type InquiryDraft = Record<'first_name' | 'last_name' | 'phone_no' | 'email' | 'inquiry', string>

/** The form begins with the whole name as the first one, and asks for the last name all the same. */
export const senderName = ({ first_name = '', last_name = '' }: Partial<InquiryDraft>) =>
  first_name.endsWith(` ${last_name}`) ? first_name : `${first_name} ${last_name}`.trim()

/** The most characters that a field takes. */
export const inquiryLimits: Record<keyof InquiryDraft, number> = {
  first_name: 100,
  last_name: 100,
  phone_no: 12,
  email: 200,
  inquiry: 2000,
}

export const inquiryRules = (draft: InquiryDraft): FieldRule<keyof InquiryDraft>[] => [
  [draft.first_name !== '', 'Please enter your First Name.', 'first_name'],
  [draft.last_name !== '', 'Please enter your Last Name.', 'last_name'],
  [draft.phone_no === '' || ValidateUSPhoneNumber(draft.phone_no), 'Please check your mobile number.', 'phone_no'],
  [validateEmailSecond(draft.email), 'Please enter valid email.', 'email'],
  [draft.inquiry !== '', 'Please enter inquiry details.', 'inquiry'],
]
