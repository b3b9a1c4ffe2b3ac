import type { Opener } from '@/navigation/routes'
import { ProductHomeListFilterIDS } from '../rules/sorting'
import type { CategoryRecord } from '../types'

const { LocallyMade } = ProductHomeListFilterIDS

/** Opens the products of a category. The entry for locally made products also sets their filter. */
export function openCategory({ category_id, name, filter }: CategoryRecord, navigation: Opener) {
  navigation.navigate('categorisedProducts', {
    category_id,
    name,
    filter: filter === LocallyMade ? filter : undefined,
  })
}
