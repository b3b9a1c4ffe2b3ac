import { rowsOf, type Outcome } from '@/core/api/answer'
import { categoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { parseObjectToArray } from '@/toolkit/rules/json'
import type { CategoryLevel } from '../types'

/** One that asks for nothing may come without these lists. */
export const getCategories = post(categoriesApi.CATEGORY_LIST, {
  read: (rows) =>
    rowsOf(rows).map((row) => ({
      ...row,
      cat_attibute: parseObjectToArray(row.cat_attibute),
      extra_attibute: parseObjectToArray(row.extra_attibute),
    })),
})

/** Refused, with the limit as its data, when the user may list no more in this category. The caller tells that. */
export const fetchLimitCategories = post(categoriesApi.LIMIT_CATEGORY_LIST, { quiet: true })

/** The list itself shows a refusal. */
const readSubCategories = post(categoriesApi.SUB_CATEGORY_LIST, { quiet: true })
const readChildCategories = post(categoriesApi.CHILD_CATEGORY_LIST, { quiet: true })

/** The request for the categories below a chosen one. Its key keeps one list from showing for another. */
export interface LevelRequest {
  key: string
  ask: () => Promise<Outcome<CategoryLevel[]>>
}

/** What the edit of a listing says with each of its requests for categories. */
interface Beside {
  without_access_token: '1'
}

/** Whatever a server answers where there are none, the listing goes on without. */
const asLevels = <Row>(outcome: Outcome<Row[]>, read: (row: Row) => CategoryLevel) => ({
  ...outcome,
  data: outcome.failure ? null : rowsOf(outcome.data || []).map(read),
})

export const subCategoriesOf = (category_id: string, beside?: Beside): LevelRequest => ({
  key: `categories in ${category_id}`,
  ask: async () =>
    asLevels(await readSubCategories({ category_id, ...beside }), (row) => ({
      id: row.sub_category_id,
      name: row.sub_category_name,
    })),
})

export const childCategoriesOf = (category_id: string, sub_category_id: string, beside?: Beside): LevelRequest => ({
  key: `categories in ${category_id} ${sub_category_id}`,
  ask: async () =>
    asLevels(await readChildCategories({ category_id, sub_category_id, ...beside }), (row) => ({
      id: row.child_category_id,
      name: row.child_category_name,
    })),
})
