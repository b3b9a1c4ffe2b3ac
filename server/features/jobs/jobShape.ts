import { employmentTypeArray, rateTypeArray, shiftTypeArray, workTypeArray } from '@/features/jobs/rules/options'
import { choice, file, flag, id, json, list, matching, text, unread } from '../../api/fields'
import { scheduleShape } from '../content/schedule'

/** Left out it is empty, and the rules of the form then say what is missing. */
const codeOf = (options: readonly { value: string }[]) => choice(...options.map(({ value }) => value)).or('')

const amount = matching(/^(\d{1,9}(\.\d{1,2})?|\.\d{1,2})$/).or('')

/** What the job's row keeps as the form has it, in columns of the same names. */
export const plainShape = {
  title: text(200).or(''),
  description: text(20_000).or(''),
  worktype: codeOf(workTypeArray),
  employment_type: codeOf(employmentTypeArray),
  shift_type: codeOf(shiftTypeArray),
  amount,
  range_min: amount,
  range_max: amount,
  rate: codeOf(rateTypeArray),
  company_name: text(200).or(''),
  company_website: text(500).or(''),
  company_about: text(5000).or(''),
  website: text(500).or(''),
  phone: text(30).or(''),
  email: text(200).or(''),
}

export const jobShape = {
  ...plainShape,
  category: id.or(''),
  job_location: text(10).or(''),
  company_logo: file('picture').optional,
  display_about_public: flag,
  tag: json(list(text(50), 50)).or([]),
  ...scheduleShape,
  /** What the app believes. It grants nothing. */
  is_subscription: flag,
  // Known by the zip code.
  ...unread('city_id', 'state_id'),
}
