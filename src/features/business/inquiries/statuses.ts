import type { Choice } from '@/toolkit/ui/choices/choice'
import type { InquiryStatus } from '../types'

/** What a seller can say of an inquiry, as the filter and the dialog offer it. */
export const statusListArr: Choice<InquiryStatus>[] = [
  { label: 'Pending', value: '0' },
  { label: 'Contact again', value: '2' },
  { label: 'Complete', value: '1' },
]

const labels: Record<string, string> = { 0: 'Pending', 1: 'Complete', 2: 'Contact Again' }

/** What the inquiry itself shows. Empty for an unknown code. */
export const statusLabel = (status: string) => labels[status] ?? ''
