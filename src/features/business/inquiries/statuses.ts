import { colors } from '@/toolkit/theme/tokens'
import type { Choice } from '@/toolkit/ui/choices/choice'
import type { InquiryRecord, InquiryStatus } from '../types'

/** What a seller can say of an inquiry, as the filter and the dialog offer it. */
export const statusListArr: Choice<InquiryStatus>[] = [
  { label: 'Pending', value: '0' },
  { label: 'Contact again', value: '2' },
  { label: 'Complete', value: '1' },
]

const badges: Record<string, { label: string; color: string }> = {
  0: { label: 'Pending', color: colors.star },
  1: { label: 'Complete', color: colors.good },
  2: { label: 'Contact Again', color: colors.action },
}

/** What the inquiry itself shows. Nothing for an unknown code. */
export const statusOf = ({ status }: InquiryRecord) => badges[status]
