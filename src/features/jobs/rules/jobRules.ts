import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import type { JobDraft } from '../types'
import { workPlace } from './options'

type Pay = Pick<JobDraft, 'pay' | 'fixAmount' | 'minRange' | 'maxRange' | 'rateType'>

type WaysToApply = Pick<JobDraft, 'website' | 'phoneNumber' | 'email'>

export type CheckedJob = Pay &
  WaysToApply &
  Pick<JobDraft, 'jobTitle' | 'jobCategory' | 'shiftType' | 'workType' | 'employmentType' | 'companyWebsite'> &
  /** A zip code has a city only if there is such a place. */
  Pick<JobDraft, 'jobZipCode' | 'city'>

const isEmailAddress = (text: string) => /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,}$/.test(text)

const isOnSite = (workType: string) => workType === workPlace.onSite || workType === workPlace.hybrid

/** What the field for the zip code is called, by the code of the work type. */
export function zipCodeLabel(workType: string) {
  if (isOnSite(workType)) return 'Job ZIP code'
  return workType === workPlace.remote ? 'Company ZIP code (optional)' : 'Job ZIP code (optional)'
}

/** A pay may be left out. The smaller end of a range may come second. */
export function payRules({ pay, fixAmount, minRange, maxRange, rateType }: Pay): FieldRule<keyof Pay>[] {
  const hasAmount = [fixAmount, minRange, maxRange].some((amount) => amount !== '')
  const isRange = pay === 'Pay Range'
  return [
    [!hasAmount || rateType !== '', 'Please select rate type.', 'rateType'],
    [hasAmount || rateType === '', 'Please enter fix amount.', isRange ? 'minRange' : 'fixAmount'],
    [!isRange || minRange === '' || maxRange !== '', 'Please enter max amount.', 'maxRange'],
    [!isRange || maxRange === '' || minRange !== '', 'Please enter min amount.', 'minRange'],
  ]
}

export const applyRules = ({ website, phoneNumber, email }: WaysToApply): FieldRule<keyof WaysToApply>[] => [
  [
    [website, phoneNumber, email].some((way) => way !== ''),
    'Please provide at least one how people will apply detail.',
    'website',
  ],
  [email === '' || isEmailAddress(email), 'Please enter valid email address.', 'email'],
  [website === '' || holdsWebAddress(website), 'Please enter valid website link.', 'website'],
]

export const jobRules = (job: CheckedJob): FieldRule<keyof CheckedJob>[] => [
  [job.jobTitle.trim() !== '', 'Please enter job title.', 'jobTitle'],
  [job.jobCategory !== '', 'Please select category.', 'jobCategory'],
  [job.shiftType !== '', 'Please select shift type.', 'shiftType'],
  [job.workType !== '', 'Please select work type.', 'workType'],
  [job.jobZipCode ? job.city !== '' : !isOnSite(job.workType), 'Please enter zip code.', 'jobZipCode'],
  [job.employmentType !== '', 'Please select employment type.', 'employmentType'],
  ...applyRules(job),
  [
    job.companyWebsite === '' || holdsWebAddress(job.companyWebsite),
    'Please enter valid company website link.',
    'companyWebsite',
  ],
  ...payRules(job),
]
