import type { AppState } from '@/core/store/state'

/** What has to be paid before the draft is saved, if anything. Members list for free, and no listing pays twice. */
export function categoryFee({ addProduct, user }: AppState) {
  const { category, subCategory, childCategory, productTitle, edit_product_data } = addProduct
  const isCovered = user.userData?.is_subscription === '1' || !!edit_product_data?.paidDetails?.id
  if (category?.paid_listing !== '1' || isCovered) return null
  const path = [category.name, subCategory?.name, childCategory?.name]
  return { name: category.name, price: category.listing_price, title: productTitle, path }
}
