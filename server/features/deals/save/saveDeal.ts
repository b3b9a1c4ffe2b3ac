import { DEALS_APIS } from '@/core/api/endpoints'
import { dealPlace, serviceType } from '@/features/deals/rules/codes'
import { detailRules, offerRules } from '@/features/deals/rules/dealFormRules'
import { answer } from '../../../api/answers'
import { check } from '../../../api/check'
import type { SignedInContext } from '../../../api/endpoints'
import { pickShape } from '../../../api/field'
import { id } from '../../../api/fields'
import { findZip } from '../../../maps/zipcodes'
import { timestamp } from '../../../storage/database'
import { reviewAgain, reviewStates } from '../../content/kinds'
import { keepMedia, keptMediaShape, type Keeping } from '../../content/media'
import { ownItem } from '../../content/ownItem'
import { creating } from '../../payments/paying'
import { adding } from '../../sharing/adding'
import { categoryName } from '../categories'
import { insertDeal, setOptions, storedDeal, updateDeal, type StoredDeal } from '../deals'
import { couponShape, dealShape, listedShape, plainShape, type DealFields } from './dealShape'

const noCoupon = { code_type: '', discount_code: '', discount_type: '', discount_value: '' }

const textOf = (value: string | number | undefined) => String(value ?? '')

/** The options, each from its place in the lists that the form sends. */
const optionsFrom = (fields: DealFields) =>
  fields['option_title[]'].map((option_title, place) => ({
    id: fields['option_id[]'][place],
    option_title,
    regular_price: textOf(fields['regular_price[]'][place]),
    maximum_sell: textOf(fields['maximum_sell[]'][place]),
    discount_percentage: fields['discount_percentage[]'][place] ?? 0,
  }))

/** All that a form sets of a deal, once it has passed the form's own rules again. */
function dealFrom(fields: DealFields, before?: StoredDeal) {
  const { service_type, type } = fields
  const isVoucher = service_type === serviceType.voucher
  const place = type === dealPlace.online ? undefined : findZip(fields.zipcode)
  const options = isVoucher ? optionsFrom(fields) : []
  const coupon = pickShape(couponShape, fields)
  const limit = textOf(fields.limit_pur_per_person)
  const details = {
    ...fields,
    name: fields.deals_name,
    category: categoryName(fields.category_id),
    end_date: fields.exp_date,
    zipcode: place?.zip ?? '',
  }
  check([
    // Photos follow a new deal, and are counted once an edit has set them.
    ...detailRules(details, { hasMedia: true }),
    ...offerRules({ ...coupon, service_type, option_array: options, limit_pur_per_person: limit }),
    [!isVoucher || options.length > 0, 'Please enter all Purchase Voucher fields'],
  ])

  const isCoupon = service_type === serviceType.coupon
  const deal = {
    ...pickShape({ ...listedShape, ...plainShape }, fields),
    city: place?.city ?? '',
    state: place?.state ?? '',
    zipcode: place?.zip ?? '',
    // Only the form of a voucher deal sends these three.
    highlight_text: fields.highlight_text ?? before?.highlight_text ?? '',
    instructions: fields.instructions ?? before?.instructions ?? '',
    type_of_business: fields.type_of_business ?? before?.type_of_business ?? '',
    tags: fields.tags.length ? JSON.stringify(fields.tags) : '',
    limit_pur_per_person: limit,
    ...(isCoupon ? coupon : noCoupon),
  }
  return { deal, options: options.map((option) => ({ ...option, maximum_sell: Number(option.maximum_sell) })) }
}

function editDeal(context: SignedInContext<typeof dealShape> & Keeping, deals_id: string) {
  const { db, fields } = context
  ownItem(context, 'deal', deals_id)
  const before = storedDeal(db, deals_id)!
  const { deal, options } = dealFrom(fields, before)
  updateDeal(db, before, deal)
  if (options.length) setOptions(db, deals_id, options)
  keepMedia(context, 'deal', deals_id)
  reviewAgain(db, 'deal', deals_id)
  return answer({ deals_id }, { message: 'Deal updated successfully.' })
}

export const saveEndpoints = [
  adding(DEALS_APIS.ADD_DEALS, 'deal', dealShape, {
    add(context) {
      const { db, fields, user } = context
      const { deal, options } = dealFrom(fields)
      const deals_id = db.newId()
      insertDeal(db, {
        ...deal,
        deals_id,
        user_id: user.user_id,
        deals_status: reviewStates.approved,
        created_at: timestamp(),
      })
      setOptions(db, deals_id, options)
      return answer({ deals_id }, { message: 'Deal added successfully.' })
    },
    idIn: ({ deals_id }) => deals_id,
    edit: editDeal,
  }),

  creating(DEALS_APIS.EDIT_DEALS, { ...dealShape, deals_id: id, ...keptMediaShape }, (context) =>
    editDeal(context, context.fields.deals_id),
  ),
]
