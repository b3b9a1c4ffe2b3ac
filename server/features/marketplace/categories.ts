/*
 * Answers the three levels of the category tree, to anyone, from the tree in memory. A caller goes
 * down by sending the ids received from the level above, and the records are renamed to the fields
 * that each list uses.
 */
import { categoriesApi } from '@/core/api/endpoints'
import { anyone } from '../../api/endpoints'
import { flag, id, unread } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import { categories } from '../product/categoryTree'

/** Sellers ask with "1", also under a misspelt name: they can't list into an entry that only stands for a filter. */
const forSelling = { without_access_token: flag, wihtout_access_token: flag }

/**
 * An unknown category yields an empty list, not an error, and the children below treat an unknown
 * subcategory likewise.
 */
const subCategoriesOf = (category_id: string) =>
  categories.find(({ record }) => record.category_id === category_id)?.subCategories ?? []

/**
 * Either spelling of the flag hides the entries marked as filters; without it they are listed too.
 * The lower levels accept the flag but leave it unread.
 */
export const categoryEndpoints = [
  anyone(categoriesApi.CATEGORY_LIST, forSelling, ({ fields }) =>
    categories
      .filter(({ record }) => !record.filter || !(fields.without_access_token || fields.wihtout_access_token))
      .map(({ record }) => ({ ...record, image: uploadAddress(record.image) })),
  ),

  anyone(categoriesApi.SUB_CATEGORY_LIST, { category_id: id, ...unread('without_access_token') }, ({ fields }) =>
    subCategoriesOf(fields.category_id).map(({ id, name }) => ({
      sub_category_id: id,
      sub_category_name: name,
      sub_cat_attritube: [],
    })),
  ),

  anyone(
    categoriesApi.CHILD_CATEGORY_LIST,
    { category_id: id, sub_category_id: id, ...unread('without_access_token') },
    ({ fields }) =>
      (subCategoriesOf(fields.category_id).find(({ id }) => id === fields.sub_category_id)?.children ?? []).map(
        ({ id, name }) => ({ child_category_id: id, child_category_name: name, child_cat_attribute: [] }),
      ),
  ),
]
