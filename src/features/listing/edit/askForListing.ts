import { getProductDetails } from '@/features/product/requests'
import type { ProductRecord } from '@/features/product/types'
import { childCategoriesOf, getCategories, subCategoriesOf, type LevelRequest } from '../categories/requests'

const forEdit = { without_access_token: '1' } as const

const nameIn = async ({ ask }: LevelRequest, chosen: string) =>
  (Number(chosen) && (await ask()).data?.find(({ id }) => id === chosen)?.name) || ''

/** The record itself names only the category. */
async function withLevelNames(record: ProductRecord): Promise<ProductRecord> {
  const { category_id, sub_category_id: sub, child_category_id: child } = record
  const [sub_category_name, child_category_name] = await Promise.all([
    nameIn(subCategoriesOf(category_id, forEdit), sub),
    nameIn(childCategoriesOf(category_id, sub, forEdit), child),
  ])
  return { ...record, sub_category_name, child_category_name }
}

/** Asks for a listing as it is now, and for the categories, of which it names one. */
export async function askForListing(product_id: string) {
  const [product, categories] = await Promise.all([getProductDetails(product_id), getCategories(forEdit)])
  const outcome = product.ok && !categories.ok ? { ...categories, data: null } : product
  return {
    outcome: { ...outcome, data: outcome.data && (await withLevelNames(outcome.data)) },
    categoryOf: (record: ProductRecord) =>
      categories.data?.find(({ category_id }) => category_id === record.category_id) ?? null,
  }
}
