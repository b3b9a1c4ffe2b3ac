import { productApi } from '@/core/api/endpoints'
import type { ShopRecord } from '@/features/people/types'
import type { StoreCategoryRecord } from '@/features/stores/types'
import { anyone } from '../../api/endpoints'
import { uploadAddress } from '../../http/files'
import type { Database } from '../../storage/database'

type PageCategory = ShopRecord['category'][number]

/** The ids that a page keeps, as its form sends them: "70001,70004". */
const idsIn = (category_id: string) => category_id.split(',').filter(Boolean)

/** A page's categories, in the order in which they were chosen. */
export const categoriesOf = (db: Database, { category_id }: { category_id: string }): PageCategory[] =>
  idsIn(category_id).flatMap(
    (id) =>
      db.get<PageCategory>('SELECT category_id, category_name FROM shop_category WHERE category_id = ?', id) ?? [],
  )

export const categoriesEndpoint = anyone(productApi.SELLER_STORE_CATEGORIES_LIST, {}, ({ db }) =>
  db
    .all<StoreCategoryRecord>('SELECT * FROM shop_category ORDER BY category_name')
    .map((category) => ({ ...category, image: uploadAddress(category.image) })),
)
