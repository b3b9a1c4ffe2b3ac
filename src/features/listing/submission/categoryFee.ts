import { isPremium } from '@/core/session/rules'
import type { AppState } from '@/core/store/state'
import { owesFee } from '@/features/boost/rules'

/** What has to be paid before the draft is saved, if anything. Members list for free, and no listing pays twice. */
export function categoryFee({ addProduct, user }: AppState) {
  const { category, subCategory, childCategory, productTitle, edit_product_data } = addProduct
  const isMember = isPremium(user.userData)
  if (!category || !owesFee(category, { isMember, hasPaid: !!edit_product_data?.paidDetails?.id })) return null
  const path = [category.name, subCategory?.name, childCategory?.name]
  return { name: category.name, price: category.listing_price, title: productTitle, path }
}
