import { getProductDetails } from '@/features/product/requests'
import type { ProductRecord } from '@/features/product/types'
import { getCategories } from '../categories/requests'

/** Asks for a listing as it is now, and for the categories, of which it names one. */
export async function askForListing(product_id: string) {
  const [product, categories] = await Promise.all([
    getProductDetails({ product_id }),
    getCategories({ without_access_token: '1' }),
  ])
  return {
    outcome: product.ok && !categories.ok ? { ...categories, data: null } : product,
    categoryOf: (record: ProductRecord) =>
      categories.data?.find(({ category_id }) => category_id === record.category_id) ?? null,
  }
}
