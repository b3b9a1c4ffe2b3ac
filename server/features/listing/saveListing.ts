/*
 * Turns a posted listing form into a stored product, for new listings and for edits alike. Both go
 * through listingFrom, which checks the seller, settles the category, applies the listing rules
 * again, collects a category's fee and returns the columns to write. Adding then inserts them
 * under a new id and leaves a notification; editing updates the row, sorts out the pictures and
 * decides whether the listing goes back to review. Both answer with the record read back from the
 * database, so the seller sees what was stored and not what was sent.
 */
import { productApi } from '@/core/api/endpoints'
import { isGateOpen, isPremium } from '@/core/session/rules'
import { minimumOfferRules } from '@/features/listing/rules/deliveryRules'
import { asksForCondition, descriptionRules, titleRules } from '@/features/listing/rules/itemRules'
import { priceRules } from '@/features/listing/rules/priceRules'
import { refusals } from '@/features/product/rules/refusals'
import { isSold } from '@/features/product/rules/stock'
import { shouldProductGoUnderReview } from '@/features/product/rules/underReview'
import { allTagsRules, tagsOf } from '@/toolkit/rules/tags'
import { answer, refuse } from '../../api/answers'
import { check } from '../../api/check'
import { flag, id, unread } from '../../api/fields'
import { findZip } from '../../maps/zipcodes'
import { timestamp } from '../../storage/database'
import { payForCategory } from '../boost/payForCategory'
import { reviewAgain, reviewStates } from '../content/kinds'
import { keepMedia, keptMediaShape, type Keeping } from '../content/media'
import { ownItem } from '../content/ownItem'
import { scheduleFrom } from '../content/schedule'
import { checkListingLimit } from '../marketplace/listingLimit'
import { keepNotification } from '../notifications/notifications'
import { paying, type PayingContext } from '../payments/paying'
import { conditionName } from '../product/categoryTree'
import { findProduct, insertProduct, updateProduct, type Product } from '../product/products'
import { adding } from '../sharing/adding'
import { settingsOf } from '../shell/settings'
import { attributesFrom, categoryFrom } from './categoryFrom'
import { countedFields, deliveryFrom } from './deliveryFrom'
import { listingShape } from './listingShape'
import { sellersRecord } from './sellersRecord'
import { combinationsOf, stockFrom } from './stockFrom'

type Save = PayingContext<typeof listingShape>

/**
 * Status and membership come from the user's row, never from the form. If there is no such row,
 * the first check fails and the save is refused.
 */
function checkSeller({ db, fields, user }: Save, before: Product | undefined) {
  const seller = db.get<{ seller_status: string; is_subscription: string }>(
    'SELECT seller_status, is_subscription FROM user WHERE user_id = ?',
    user.user_id,
  )
  // A listing that already has a due date may keep being scheduled, even if the gate is closed to
  // its seller by now.
  const maySchedule = !!before?.due_at || isGateOpen(settingsOf(db), 'schedule_post', isPremium(seller))
  check([
    [seller?.seller_status === '1', 'Your seller account is blocked. Please contact Vicinora Customer Care.'],
    [!fields.is_schedule || maySchedule, 'Scheduling is not available for your account.'],
  ])
}

/** All that a form sets of a listing, once it has passed the form's own rules again and its fee is paid. */
function listingFrom(context: Save, product_id: string, before?: Product) {
  const { db, user } = context
  checkSeller(context, before)
  const { category, path } = categoryFrom(context.fields)
  // From here on these fields replace context.fields: they are adjusted to the category, so that
  // choices it doesn't allow never reach the rules or the row.
  const fields = countedFields(context.fields, category, before)
  const listed = before?.new_variants ?? []
  // The same values under the names that the app's own form uses, since the rules below are shared
  // with it. A condition that the category doesn't ask for, or that has no name, becomes empty.
  const draft = {
    category,
    productCondition:
      asksForCondition({ category }) && conditionName(fields.pro_condition_id) ? fields.pro_condition_id : '',
    productAttributes: attributesFrom(category, fields, before),
    productPrice: fields.price,
    productQuantity: fields.quantity,
    variants: combinationsOf(fields),
    productMinimumAmountOfferSwitch: fields.offers,
    productMinimumAmountOffer: fields.min_offer_amount,
  }
  const tags = tagsOf(fields.product_tags)
  check([
    ...titleRules(fields.name),
    ...descriptionRules(draft),
    ...allTagsRules(tags),
    ...priceRules(draft, { hasPlace: !!findZip(fields.zipcode), listed }),
    ...minimumOfferRules(draft),
  ])
  // A listing that stays in its category already takes up one of the places there, so checking it
  // again would block edits as soon as the category is full. A rejected one takes up none and has
  // to fit in again, as does a new one, for which before is undefined.
  const isCounted = before?.category_id === path.category_id && before.product_status !== reviewStates.rejected
  if (!isCounted) checkListingLimit(db, user.user_id, path.category_id)

  // The order matters: properties are evaluated from top to bottom, and stockFrom can still refuse
  // a price. The fee comes last, so that nobody is charged for a form that is refused on the way.
  // Passing on the earlier paid_id lets a listing that was paid for be saved without a second
  // charge. The location of the form is not used; the stored one is kept while the zipcode is the
  // same.
  return {
    name: fields.name,
    description: fields.description,
    tags: tags.join(','),
    ...path,
    pro_condition_id: draft.productCondition,
    sub_attribute: draft.productAttributes,
    zipcode: fields.zipcode,
    location: fields.zipcode === before?.zipcode ? before.location : '',
    ...stockFrom(db, fields, product_id, listed),
    ...deliveryFrom(db, user.user_id, fields, before),
    ...scheduleFrom(fields, before?.created_at ?? timestamp()),
    paid_id: payForCategory(context, category, before?.paid_id, {
      name: fields.name,
      type: 'listing',
      paid_for: product_id,
    }),
  } satisfies Partial<Product>
}

function addProduct(context: Save) {
  const { db, user } = context
  // The id is needed before the row exists, because the combinations and the payment refer to it.
  const product_id = db.newId()
  const listing = listingFrom(context, product_id)
  insertProduct(db, { ...listing, product_id, user_id: user.user_id, product_status: reviewStates.approved })
  // Whoever has lost the answer was promised to hear of it.
  const message = 'Your listing has been added.'
  keepNotification(db, user.user_id, { type: 'product', title: listing.name, message, product_id })
  return answer(sellersRecord(db, product_id, user.user_id), { message: 'Listing added successfully.' })
}

/**
 * The ADD_PRODUCT endpoint hands this function over too, and its shape leaves under_review unread,
 * so the flag is optional here.
 */
function editProduct(context: Save & Keeping & { fields: { under_review?: boolean } }, product_id: string) {
  const { db, fields, user } = context
  // Ownership comes first: the lookup below relies on the product being there, and nobody should
  // learn from a refusal whether another seller's listing is sold.
  ownItem(context, 'product', product_id)
  const product = findProduct(db, product_id)!
  if (isSold(product)) throw refuse(refusals.editingSold.text)

  // Has to be read before the update, or the comparison below would find no difference.
  const before = sellersRecord(db, product_id, user.user_id)
  updateProduct(db, product, listingFrom(context, product_id, product))
  keepMedia(context, 'product', product_id)
  reviewAgain(db, 'product', product_id)
  // Read once the fields and pictures are settled, so the comparison is between two stored states
  // and not with the raw form.
  const after = sellersRecord(db, product_id, user.user_id)
  // The app can ask for a review but can't avert one: without its flag, the server's own
  // comparison still decides.
  if (fields.under_review || shouldProductGoUnderReview(after, before)) {
    db.update('product', { product_id }, { product_status: reviewStates.pending })
  }
  // Read once more, since the status may have changed after the last reading.
  return answer(sellersRecord(db, product_id, user.user_id), { message: 'Listing updated successfully.' })
}

/**
 * The add endpoint gets both functions, with idIn to find the product's id in an answer. The edit
 * endpoint alone takes the fields for kept pictures and heeds under_review.
 */
export const saveEndpoints = [
  adding(
    productApi.ADD_PRODUCT,
    'product',
    { ...listingShape, ...unread('under_review') },
    { add: addProduct, idIn: ({ product_id }) => product_id, edit: editProduct },
  ),
  paying(
    productApi.EDIT_PRODUCT,
    { ...listingShape, product_id: id, ...keptMediaShape, under_review: flag },
    (context) => editProduct(context, context.fields.product_id),
  ),
]
