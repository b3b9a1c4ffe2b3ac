import { pick } from '@/toolkit/rules/pick'
import { processHtml } from '@/toolkit/rules/processHtml'
import { serviceType } from '../rules/codes'
import { optionAmounts } from '../rules/optionAmounts'
import type { DealDraft, DealFormData, OptionDraft } from './types'

/** The three amounts of an option. Without the platform's share, only the first is known. */
export function amountsOf({ regular_price, discount_percentage }: OptionDraft, percentage: string) {
  const amounts = optionAmounts(parseFloat(regular_price) || 0, discount_percentage, percentage || 0)
  return percentage ? amounts : { ...amounts, seller_amount: '', vicinora_amount: '' }
}

function voucherFields(draft: DealDraft, percentage: string) {
  const { option_array: options } = draft
  const amounts = options.map((option) => amountsOf(option, percentage))
  return {
    highlight_text: draft.highlight_text,
    instructions: draft.instructions,
    type_of_business: draft.type_of_business,
    'option_id[]': options.map((option) => option.id),
    'option_title[]': options.map((option) => option.option_title),
    'regular_price[]': options.map((option) => option.regular_price),
    'maximum_sell[]': options.map((option) => option.maximum_sell),
    'discount_percentage[]': options.map((option) => option.discount_percentage),
    'buyer_amount[]': amounts.map(({ buyer_amount }) => buyer_amount),
    'seller_amount[]': amounts.map(({ seller_amount }) => seller_amount),
    'vicinora_amount[]': amounts.map(({ vicinora_amount }) => vicinora_amount),
  }
}

/** The draft as a save sends it. `percentage` is the platform's share, or empty if that is unknown. */
export const dealFormData = (draft: DealDraft, percentage: string): DealFormData => ({
  deals_type: '3',
  deals_name: draft.name,
  category_id: draft.category?.category_id ?? '',
  ...pick(draft, 'service_type', 'type', 'venue_location', 'zipcode', 'city', 'state'),
  description: processHtml(draft.description),
  business_name: draft.business_name,
  business_website: draft.business_website,
  about_business: draft.about_business,
  // No voucher could be bought with a limit of 0.
  limit_pur_per_person: /^0+$/.test(draft.limit_pur_per_person) ? '5' : draft.limit_pur_per_person,
  tags: draft.tags.length ? JSON.stringify(draft.tags.map((tag) => ({ tag }))) : '',
  start_date: draft.start_date,
  exp_date: draft.end_date,
  ...(draft.service_type === serviceType.coupon &&
    pick(draft, 'code_type', 'discount_code', 'discount_value', 'discount_type')),
  ...(draft.service_type === serviceType.voucher && voucherFields(draft, percentage)),
  vicinora_per: percentage,
})
