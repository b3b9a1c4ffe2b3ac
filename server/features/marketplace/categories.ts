import { categoriesApi } from '@/core/api/endpoints'
import type { CategoryRecord, ChildCategoryRecord, SubCategoryRecord } from '@/features/marketplace/types'
import { anyone, endpoints, type Context } from '../../api/endpoints'
import { uploadAddress } from '../../http/files'
import { categories } from '../product/categoryTree'

/** Sellers ask with "1", also under a misspelt name: they can't list into an entry that only stands for a filter. */
const isForSelling = ({ fields }: Context) => (fields.without_access_token ?? fields.wihtout_access_token) === '1'

const subCategoriesOf = (category_id?: string) =>
  categories.find(({ record }) => record.category_id === category_id)?.subCategories ?? []

export const categoryEndpoints = endpoints({
  [categoriesApi.CATEGORY_LIST]: anyone((context): CategoryRecord[] =>
    categories
      .filter(({ record }) => !isForSelling(context) || !record.filter)
      .map(({ record }) => ({ ...record, image: uploadAddress(record.image) })),
  ),

  [categoriesApi.SUB_CATEGORY_LIST]: anyone(({ fields }): SubCategoryRecord[] =>
    subCategoriesOf(fields.category_id).map(({ id, name }) => ({
      sub_category_id: id,
      sub_category_name: name,
      sub_cat_attritube: [],
    })),
  ),

  [categoriesApi.CHILD_CATEGORY_LIST]: anyone(({ fields }): ChildCategoryRecord[] =>
    (subCategoriesOf(fields.category_id).find(({ id }) => id === fields.sub_category_id)?.children ?? []).map(
      ({ id, name }) => ({ child_category_id: id, child_category_name: name, child_cat_attribute: [] }),
    ),
  ),
})
